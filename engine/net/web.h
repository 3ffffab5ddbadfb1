// Requests to web addresses. Only http and https, certificates checked, size and time limited. The log names
// no more of an address than its host.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/answer.h"

namespace engine {

class World;

struct WebRequest {
  using Pairs = std::vector<std::pair<std::string, std::string>>;

  std::string url;
  Pairs form;        // sent as a form post when there is any
  std::string body;  // sent as a post when not empty
  Pairs headers;
  bool followsRedirects = true;   // not for one that carries a secret
  bool warns = true;              // of a failure; not where that is part of a day, as with a server that comes and goes
  double seconds = 15;            // for the whole answer
  size_t size = 8 * 1024 * 1024;  // the largest answer taken
};

struct WebAnswer {
  int status = 0;  // 0 when no server answered
  std::string body;
  std::string error;  // why there is no good answer

  bool IsGood() const { return error.empty(); }
};

// World::Current().Part<Web>()
class Web {
 public:
  explicit Web(World& world);
  ~Web();  // drops what is under way

  // Given up when the asker is destroyed.
  void Ask(WebRequest request, Reply<const WebAnswer&> reply);
  // For tests and tools, whose frames outrun any server: hands out the answers to all that was asked, however long.
  void AwaitAnswers();

 private:
  class Worker;
  struct Transfer;
  struct Waiting {
    std::shared_ptr<Transfer> transfer;
    Reply<const WebAnswer&> reply;
  };
  void TakeAnswers();

  std::vector<Waiting> waiting;
  std::unique_ptr<Worker> worker;
};

// "https://host" without user, path and query, for the log.
std::string HostOf(std::string_view url);
// A text as a part of an address: all but letters, digits and "-_.~" as %XX.
std::string EscapeUrl(std::string_view text);

}  // namespace engine
