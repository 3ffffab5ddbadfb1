// Values that change without a new build. Locally they come from a web page, when one is named, and from
// remote_config.json in the data folder, which wins.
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

  virtual void UsePage(const std::string& url) {}  // of JSON; a service with a source of its own needs none
  // Gets fresh values unless the last ones are younger than maxAge seconds. True when it worked.
  virtual void Fetch(double maxAge, Reply<bool> reply) = 0;
  virtual void Activate() = 0;  // from now on the values fetched last are read

  // Of the values activated last, also in an earlier run.
  virtual bool Has(const std::string& key) const = 0;
  virtual std::string GetText(const std::string& key) const = 0;  // empty when there is none
  bool GetBool(const std::string& key) const;                     // true for 1, true, t, yes, y and on
  int64_t GetLong(const std::string& key) const;                  // 0 when it is no number
  double GetDouble(const std::string& key) const;
};

}  // namespace engine
