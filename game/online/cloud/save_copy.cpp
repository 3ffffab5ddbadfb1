#include "game/online/cloud/save_copy.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

#include "engine/core/log.h"
#include "engine/store/folder.h"
#include "engine/store/store.h"
#include "engine/time/date.h"
#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/online/cloud/device_key.h"

namespace ZD {

using engine::Data;
using engine::Store;

namespace {

constexpr int64_t LARGEST_EXACT = (int64_t{1} << 53) - 1;

// Null when it is no value of a store.
Data StoredFrom(const Data& sent) {
  if (const std::optional<int64_t> whole = engine::ParseInt(sent["Long"].AsText())) return *whole;
  return sent.IsList() || sent.IsObject() ? Data() : sent;
}

bool Covers(const CloudCopy& copy, const std::string& key) {
  if (!IsCloudKey(key)) return false;
  const auto has = [](const auto& list, const std::string& entry) { return std::ranges::count(list, entry) > 0; };
  if (has(copy.AllKey, "*") || has(copy.AllKey, key)) return true;
  return std::ranges::any_of(std::array{"STR|", "INT|", "FLO|", "BOOL|"},
                             [&](const char* kind) { return has(copy.ListKey, kind + key); });
}

void PutAside(const Store& store) {
  if (engine::DataFolder().empty()) return;
  Data::Members values;
  for (const std::string& key : store.Keys()) values.emplace_back(key, *store.Find(key));
  const std::string folder = engine::DataFolder() + "/replaced/";
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  std::string file = folder + std::to_string(engine::DeviceUtcNow().UnixSeconds());
  while (std::filesystem::exists(file + ".json", ignored)) file += '+';
  if (!(std::ofstream(file + ".json") << engine::ToJson(Data(std::move(values)), 1)))
    engine::LogWarning("the save that is replaced can't be put aside in " + folder);
}

}  // namespace

DataField DataField::Of(std::string_view key, const Data& stored) {
  DataField field{std::string(key), stored.IsBool() ? Data(int{stored.AsBool()}) : stored};
  if (stored.IsInt() && (stored.AsInt() > LARGEST_EXACT || stored.AsInt() < -LARGEST_EXACT))
    field.Val = Data::Members{{"Long", std::to_string(stored.AsInt())}};
  else if (std::isinf(stored.AsNumber()))  // JSON has no word for it
    field.Val = std::copysign(std::numeric_limits<float>::max(), stored.AsNumber());
  return field;
}

void DataField::Fields(engine::FieldList& f) { f("Key", Key)("Val", Val); }

NumberedFields SaveCopy::AllDeviceData(const CloudCopy& asked) {
  const Store& store = Store::Current();
  NumberedFields fields;
  for (const std::string& key : store.Keys())
    if (Covers(asked, key)) fields.Set(static_cast<int>(fields.Size()) + 1, DataField::Of(key, *store.Find(key)));
  return fields;
}

bool SaveCopy::ProcessDataD(const CloudCopy& copy) {
  Data::Members values;
  for (const auto& [key, sent] : copy.Data.AsObject()) {
    if (sent.IsNull() || !IsCloudKey(key)) continue;
    if (values.emplace_back(key, StoredFrom(sent)).second.IsNull()) return false;
  }
  Store& store = Store::Current();
  PutAside(store);
  for (const std::string& key : store.Keys())
    if (Covers(copy, key)) store.Delete(key);
  for (auto& [key, value] : values) store.SetQuietly(key, std::move(value));
  return true;
}

int64_t SaveCopy::LevelsWon(const CloudCopy& copy) {
  const auto saved = [&](const char* key, int first) -> int64_t {
    return Covers(copy, key) ? static_cast<int>(copy.Data[key].AsInt(first)) : Store::Current().GetInt(key, first);
  };
  return (saved("PREF_USER_INFO_MAX_ZONE", 1) - 1) * GameConfigManager::MAX_LEVEL_ZONE +
         saved("PREF_USER_INFO_MAX_LEVEL", 0);
}

void SaveCopy::EraseStore() {
  PutAside(Store::Current());
  Store::Current().DeleteAll();
}

}  // namespace ZD
