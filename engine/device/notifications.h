// Notes that the device shows to the player, also while the game is closed.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

class World;

struct NotificationChannel {
  std::string id, name, description;
  int importance = 3;  // 0 to 4
};

struct Notification {
  std::string channel, title, text, icon;
  int64_t time = 0;  // seconds since 1970
};

class Notifications {
 public:
  static std::unique_ptr<Notifications> MakeLocal(World& world);
  virtual ~Notifications() = default;

  virtual void AddChannel(const NotificationChannel& channel) = 0;
  virtual void Schedule(const Notification& notification) = 0;
  virtual void CancelAll() = 0;  // scheduled and shown
};

}  // namespace engine
