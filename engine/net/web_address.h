// The parts of an address like "https://example.org:1168/path".
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct WebAddress {
  // Of http, https, ws and wss, without a user in it.
  static std::optional<WebAddress> Parse(std::string_view url);

  bool IsLoopback() const;
  bool IsNearby() const;  // on this machine, or by its number in the local network
  bool IsSafeForSecrets() const { return isSecure || IsNearby(); }
  std::string HostAndPort() const;
  std::string Root() const { return (isSecure ? "https://" : "http://") + HostAndPort(); }

  bool isSecure = false;
  std::string host;  // in small letters, without brackets
  int port = 0;
  std::string path;  // with the query; "/" at least
};

}  // namespace engine
