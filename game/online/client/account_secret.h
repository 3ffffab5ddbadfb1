// What proves the player's account to one server. It stands outside the store, which is uploaded, in a file that only
// the user can read.
#pragma once

#include <string>

namespace ZD {

class AccountSecret {
 public:
  void ChangeTo(const std::string& server);  // by a name that can stand in a file's

  const std::string& Text() const { return text; }  // empty before the first login
  void Keep(const std::string& secret);             // the one before stays beside it

 private:
  std::string name, file, text;
};

}  // namespace ZD
