#include "engine/device/remote_config.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iterator>

#include "engine/core/data.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/net/web.h"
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
  explicit LocalConfig(World& world) : world(world), page(ReadFile(LAST_PAGE)), fetched(Joined()), active(fetched) {}

  void UsePage(const std::string& url) override { pageUrl = url; }
  void Fetch(double, Reply<bool> reply) override {
    fetched = Joined();
    if (pageUrl.empty()) return world.Part<Answers>().Post([reply] { reply(true); });
    world.Part<Web>().Ask({.url = pageUrl, .seconds = 3},
                          [this, reply](const WebAnswer& answer) { reply(answer.IsGood() && TakePage(answer.body)); });
  }
  void Activate() override { active = fetched; }
  bool Has(const std::string& key) const override { return active.Find(key) != nullptr; }
  std::string GetText(const std::string& key) const override {
    const Data& value = active[key];
    if (value.IsNull()) return {};
    return value.IsText() ? value.AsText() : ToJson(value);
  }

 private:
  static constexpr const char* LAST_PAGE = "remote_config_fetched.json";

  static Data ReadFile(const std::string& name) {
    if (DataFolder().empty()) return {};
    std::ifstream file(DataFolder() + "/" + name);
    std::string text{std::istreambuf_iterator<char>(file), {}};
    Data values;
    std::string error;
    if (!text.empty() && !ParseJson(text, values, &error)) LogWarning(name + ": " + error);
    return values;
  }
  Data Joined() const {
    Data values = page;
    const Data own = ReadFile("remote_config.json");
    for (const auto& [key, value] : own.AsObject()) values.Set(key, value);
    return values;
  }
  bool TakePage(const std::string& json) {
    Data values;
    if (!ParseJson(json, values) || !values.IsObject()) return false;
    if (values != page && !DataFolder().empty()) std::ofstream(DataFolder() + "/" + LAST_PAGE) << json;
    page = std::move(values);
    fetched = Joined();
    return true;
  }

  World& world;
  std::string pageUrl;
  Data page, fetched, active;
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
