#include "engine/device/remote_config.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iterator>

#include "engine/core/data.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/store/folder.h"

namespace engine {

namespace {

template <class T>
T NumberIn(const std::string& text) {
  T value{};
  std::from_chars(text.data(), text.data() + text.size(), value);
  return value;
}

class LocalConfig : public RemoteConfig {
 public:
  explicit LocalConfig(World& world) : answers(world.Part<Answers>()), fetched(ReadFile()), active(fetched) {}

  void Fetch(double, Reply<bool> reply) override {
    fetched = ReadFile();
    answers.Post([reply] { reply(true); });
  }
  void Activate() override { active = fetched; }
  bool Has(const std::string& key) const override { return active.Find(key) != nullptr; }
  std::string GetText(const std::string& key) const override {
    const Data& value = active[key];
    if (value.IsNull()) return {};
    return value.IsText() ? value.AsText() : ToJson(value);
  }

 private:
  static Data ReadFile() {
    if (DataFolder().empty()) return {};
    std::ifstream file(DataFolder() + "/remote_config.json");
    std::string text{std::istreambuf_iterator<char>(file), {}};
    Data values;
    std::string error;
    if (!text.empty() && !ParseJson(text, values, &error)) LogWarning("remote_config.json: " + error);
    return values;
  }

  Answers& answers;
  Data fetched, active;
};

}  // namespace

std::unique_ptr<RemoteConfig> RemoteConfig::MakeLocal(World& world) { return std::make_unique<LocalConfig>(world); }

bool RemoteConfig::GetBool(const std::string& key) const {
  std::string text = GetText(key);
  std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::tolower(c); });
  for (const char* yes : {"1", "true", "t", "yes", "y", "on"})
    if (text == yes) return true;
  return false;
}

int64_t RemoteConfig::GetLong(const std::string& key) const { return NumberIn<int64_t>(GetText(key)); }
double RemoteConfig::GetDouble(const std::string& key) const { return NumberIn<double>(GetText(key)); }

}  // namespace engine
