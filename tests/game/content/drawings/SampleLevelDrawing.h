#pragma once

#include <string_view>

// A level that uses most features of drawings.
inline constexpr std::string_view SampleLevelDrawing = R"(title: Small
idea: all there is
id: 3f2a9c1e-0000-4000-8000-000000000000
world: garden
pieces: ring 3, dog ear

##########
# A   rr #
# A      #
# A  S  E#
#^ *$=b==#
#%ddd!?p #
##########

A door colour=sky
d door colour=rose open=yes
b box
p platform path=0,0;4,0 count=2
r room size=2x1

Exactly
lamp 3,2.5 scale=1.5 flip=y skin=2
turret 4,4 looks=left "Start Time"="1.5"
pointer 3,3 to=2,-1.5

First mistake
- None.
)";
