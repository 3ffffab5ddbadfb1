// Links the account to the one that the player has signed in with at the social network. If that one has an account
// already, this device takes it up with its save.
#pragma once

namespace ZD::SocialLink {

void Init();  // from now on each sign-in links

}  // namespace ZD::SocialLink
