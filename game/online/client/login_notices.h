// What the player is told when the server won't let the game in.
#pragma once

#include <string_view>

#include "game/online/messages.h"

namespace ZD::LoginNotices {

void Warn(std::string_view text);
void ShowLoginError(const PembrinError& error);
void ProcessBan(const PembrinError& ban);
void OnMultipleDevice();  // closing it ends the game
void ShowPopuprecommendUpdate();
void ForceUpdate();  // and again at every start of this version

}  // namespace ZD::LoginNotices
