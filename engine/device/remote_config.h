// Values that change without a new build. Locally they stand in remote_config.json in the data folder.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/core/answer.h"

namespace engine {

class World;

class RemoteConfig {
 public:
  static std::unique_ptr<RemoteConfig> MakeLocal(World& world);
  virtual ~RemoteConfig() = default;

  // Gets fresh values unless those here are younger than maxAge seconds. True when there are some to
  // activate.
  virtual void Fetch(double maxAge, Reply<bool> reply) = 0;
  virtual void Activate() = 0;

  // Of the values activated last, also in an earlier run.
  virtual bool Has(const std::string& key) const = 0;
  virtual std::string GetText(const std::string& key) const = 0;  // empty when there is none
  bool GetBool(const std::string& key) const;                     // "1", "true", "t", "yes", "y", "on"
  int64_t GetLong(const std::string& key) const;
  double GetDouble(const std::string& key) const;
};

}  // namespace engine
