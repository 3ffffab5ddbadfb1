// The gate before all that needs the server:
//   Context::LoginServer({this, [this] { OpenChest(); }});
#pragma once

#include "engine/core/answer.h"

namespace ZD {

struct ProfileModel;

namespace Context {

// `actionSuccess` runs inside the call when the player is logged in, else after a login. With `IsShowLoading` the
// screen is covered meanwhile and the player is told of a failure; without it and without a network neither action
// runs.
void LoginServer(engine::Reply<> actionSuccess, engine::Reply<> actionError = {}, bool IsShowLoading = true);
bool CheckNetwork();  // logged in, and the device has a network

const ProfileModel& CurrentUserPlayfabProfile();  // of the last login; an empty one before

}  // namespace Context

}  // namespace ZD
