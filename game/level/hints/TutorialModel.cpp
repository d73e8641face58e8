#include "game/level/hints/TutorialModel.h"

#include <algorithm>

namespace Quarro {

TutorialModel::TutorialModel()
    : _requestSubscription(ShowTutorial.Subscribe([this](const Request& request) {
          _queue->Requests.push_back(request);
          if (_queue->Requests.size() == 1) _queue->GiveTurn();
      })) {}

void TutorialModel::Queue::GiveTurn() {
    // A copy, since a tutorial may end its turn inside `Next`, which removes the request from the queue.
    Request first = Requests.front();
    first.Next(MakeHeld<CancellationToken>(Held<Queue>(this), first.Parameter));
    first.Complete();
}

void TutorialModel::Queue::Remove(const ITutorial* tutorial) {
    auto found = std::ranges::find(Requests, tutorial, &Request::Parameter);
    if (found == Requests.end()) return;
    bool hadTurn = found == Requests.begin();
    Requests.erase(found);
    if (hadTurn && !Requests.empty()) GiveTurn();
}

}  // namespace Quarro
