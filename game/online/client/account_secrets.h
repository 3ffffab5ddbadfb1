// What proves the player's accounts, one for each server. They stand outside the store, which is uploaded, in files
// that only the user can read, and each is shown to no other server than its own.
#pragma once

#include <map>
#include <string>

namespace ZD {

class AccountSecrets {
 public:
  // A server by the identity that it proves, or by its address while it proves none. Older secrets are kept by address:
  // a server without one under its identity is shown that, and has its own from then on.
  struct Place {
    std::string identity, address;
    const std::string& Name() const { return identity.empty() ? address : identity; }
  };
  std::string Of(const Place& server) const;  // empty before the first login
  // After a login. `issued` is empty when the server knew the secret that it was shown.
  void Keep(const Place& server, const std::string& issued);

 private:
  std::string Read(const std::string& name) const;

  std::map<std::string, std::string> ofThisRun;  // also where no file can be written
};

}  // namespace ZD
