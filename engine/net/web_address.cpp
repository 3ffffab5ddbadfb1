/*
 * Splits an address into its parts, and judges by the host alone whether it lies on this machine
 * or in the local network. Parse eats the text from the front and gives nothing as soon as a part
 * doesn't fit. The judgement compares the leading bits of a numeric host with known networks and
 * asks no name server.
 */
#include "engine/net/web_address.h"

#include <arpa/inet.h>

#include <algorithm>

#include "engine/time/format.h"

namespace engine {

namespace {

// Leaves the text untouched when it begins otherwise, so that attempts can be chained.
bool TakeFront(std::string_view& text, std::string_view front) {
  if (!text.starts_with(front)) return false;
  text.remove_prefix(front.size());
  return true;
}

// Whether the host is a number of that family whose first bits are those of the net.
bool IsIn(const std::string& host, int family, const char* net, int bits) {
  unsigned char own[16], wanted[16];
  // A name is not a number of either family and so belongs to no net.
  if (inet_pton(family, host.c_str(), own) != 1 || inet_pton(family, net, wanted) != 1) return false;
  for (int bit = 0; bit < bits; ++bit)
    if ((own[bit / 8] ^ wanted[bit / 8]) & 0x80 >> bit % 8) return false;
  return true;
}

}  // namespace

std::optional<WebAddress> WebAddress::Parse(std::string_view url) {
  WebAddress address;
  if (!TakeFront(url, "http") && !TakeFront(url, "ws")) return {};
  address.isSecure = TakeFront(url, "s");
  if (!TakeFront(url, "://")) return {};
  const size_t pathAt = std::min(url.find('/'), url.size());
  address.path = pathAt < url.size() ? url.substr(pathAt) : "/";
  url = url.substr(0, pathAt);

  const bool bracketed = TakeFront(url, "[");
  // Inside brackets the colons belong to the host; without them the first colon starts the port.
  address.host = url.substr(0, url.find(bracketed ? ']' : ':'));
  url.remove_prefix(address.host.size());
  if (bracketed && !TakeFront(url, "]")) return {};
  std::ranges::transform(address.host, address.host.begin(), [](unsigned char c) { return std::tolower(c); });
  // This also shuts out "@", so an address with a user is refused rather than misread.
  if (address.host.empty() || address.host.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-:") != url.npos)
    return {};

  if (!url.empty() && !url.starts_with(':')) return {};
  // Something that isn't a number becomes 0, which the range check then refuses.
  const int64_t port = url.empty() ? (address.isSecure ? 443 : 80) : ParseInt(url.substr(1)).value_or(0);
  if (port < 1 || port > 65535) return {};
  address.port = static_cast<int>(port);
  return address;
}

bool WebAddress::IsLoopback() const {
  return host == "localhost" || IsIn(host, AF_INET, "127.0.0.0", 8) || IsIn(host, AF_INET6, "::1", 128);
}

// Of all names only "localhost" counts, since another name could lead anywhere.
bool WebAddress::IsNearby() const {
  return IsLoopback() || IsIn(host, AF_INET, "10.0.0.0", 8) || IsIn(host, AF_INET, "172.16.0.0", 12) ||
         IsIn(host, AF_INET, "192.168.0.0", 16) || IsIn(host, AF_INET, "169.254.0.0", 16) ||
         IsIn(host, AF_INET6, "fc00::", 7) || IsIn(host, AF_INET6, "fe80::", 10);
}

std::string WebAddress::HostAndPort() const {
  // An IPv6 host gets back the brackets that Parse removed, or its colons would run into the port:
  // [::1]:80.
  return (host.find(':') == host.npos ? host : "[" + host + "]") + ":" + std::to_string(port);
}

}  // namespace engine
