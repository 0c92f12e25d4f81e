#pragma once

#include "app/profile/project_user_info.h"
#include "tests/kit/test_game.h"

/// From the open logo scene until the next one is loaded: taps through the terms and the age, where they are asked.
/// Gives whether it got there.
bool PlayFirstStart(TestGame& game, App::UserAgeGroupType age = App::UserAgeGroupType::FourFive);

/// Before a game starts: it is then the very first one on this device. Tests of one run share their saved files.
void ForgetEarlierStarts();
