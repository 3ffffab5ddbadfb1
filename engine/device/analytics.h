// Reports about play, crashes and where players come from. On a desktop nothing is sent: they go to a file
// that the player can read.
#pragma once

#include <memory>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/data.h"

namespace engine {

class World;

class Analytics {
 public:
  static std::unique_ptr<Analytics> MakeLocal(World& world);
  virtual ~Analytics() = default;

  virtual void Check(Reply<bool> reply) = 0;  // whether the device has all that the service needs
  virtual void Log(const std::string& event, const Data::Members& parameters = {}) = 0;
  virtual void SetUser(const std::string& property, const std::string& value) = 0;
  virtual std::string InstanceId() const = 0;
};

// What a crash report tells of the time before it.
class CrashReports {
 public:
  static std::unique_ptr<CrashReports> MakeLocal(World& world);
  virtual ~CrashReports() = default;

  virtual void Log(const std::string& line) = 0;
  virtual void LogException(const std::string& what) = 0;
  virtual void SetUserId(const std::string& id) = 0;
};

// Which ad or link brought the player, and what came of it.
class Attribution {
 public:
  static std::unique_ptr<Attribution> MakeLocal(World& world);
  virtual ~Attribution() = default;

  virtual void Log(const std::string& event, const Data::Members& parameters = {}) = 0;
  virtual void LogAdRevenue(const std::string& network, double dollars, const Data::Members& parameters) = 0;
  virtual std::string DeviceId() const = 0;
};

}  // namespace engine
