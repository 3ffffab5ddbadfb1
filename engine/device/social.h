// The player's account in a social network. A desktop has none: it stays signed out, and says so.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/data.h"

namespace engine {

class World;

struct SocialToken {
  std::string token, userId;
  std::vector<std::string> permissions;
};

struct SocialAnswer {
  Data data;
  std::string error;
  bool cancelled = false;
};

class Social {
 public:
  using Answer = Reply<const SocialAnswer&>;

  static std::unique_ptr<Social> MakeLocal(World& world);
  virtual ~Social() = default;

  virtual void SignIn(const std::vector<std::string>& permissions, Answer reply) = 0;
  virtual void SignOut() = 0;
  virtual const std::optional<SocialToken>& Token() const = 0;  // none while signed out
  virtual void Get(const std::string& path, Answer reply) = 0;
  virtual void Delete(const std::string& path, Answer reply) = 0;
  virtual void Invite(const std::string& message, const std::vector<std::string>& to, const std::string& data,
                      Answer reply) = 0;
  virtual void Share(const std::string& link, const std::string& title, const std::string& text,
                     const std::string& picture, Answer reply) = 0;
  virtual void LaunchLink(Answer reply) = 0;  // the link that opened the game
};

}  // namespace engine
