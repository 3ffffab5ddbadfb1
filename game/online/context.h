// The gate before all that needs the server:
//   Context::LoginServer({this, [this] { OpenChest(); }});
#pragma once

#include "engine/core/answer.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct ProfileModel;

namespace Context {

// `actionSuccess` runs inside the call when the player is logged in, else after a login. With `IsShowLoading` the
// screen is covered meanwhile and the player is told of a failure; without it and without a network neither action
// runs.
void LoginServer(engine::Reply<> actionSuccess, engine::Reply<> actionError = {}, bool IsShowLoading = true);
bool CheckNetwork();  // logged in, and the device has a network

const ProfileModel& CurrentUserPlayfabProfile();  // of the last login; an empty one before

// Grants the rewards, with something else for a captain or skin that the player has. Answers what to show: random ones
// as what they came to.
PackageList Recieve(const PackageList& rewards, PlacementLog placementLog);

}  // namespace Context

}  // namespace ZD
