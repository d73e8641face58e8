#pragma once

// Operators for streams: `door.Opened | Where(isMine) | Debounce(0.5, TimeKind::Real)`.
//
// Nothing happens until someone subscribes (`ToProperty` does so at once). Then each operator gets a stage,
// which receives values from upstream and sends its own downstream. The stream keeps the first stage alive,
// and each stage the next one. Cutting the observer at the end of the chain also cuts all stages upstream of
// it, at once. Errors and the end pass through. If a function given to an operator throws, the stream ends
// with that error.
//
// To add an operator, write an `OperatorStage` with its `Next`, and a function that returns
// `AddStage<TheStage>(...)`; see `Scan` in `operators/Values.h`. If it waits, derive from `TimedStage`; if it
// has several upstream streams, use a `Junction`.
#include "engine/flow/operators/Await.h"
#include "engine/flow/operators/Combine.h"
#include "engine/flow/operators/ObserveOn.h"
#include "engine/flow/operators/Time.h"
#include "engine/flow/operators/ToProperty.h"
#include "engine/flow/operators/Values.h"
