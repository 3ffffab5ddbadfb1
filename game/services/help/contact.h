// The ways from the game to its makers.
#pragma once

namespace ZD::Contact {

void ShowLinkGroup();
void ShowLinkFanpage();
void ContactToEmail();  // a mail to write, with what support needs to know at its end

}  // namespace ZD::Contact
