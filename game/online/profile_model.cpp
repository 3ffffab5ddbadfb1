/*
 * Lists by name the fields of the login profile and of the server's copy of the save.
 */
#include "game/online/profile_model.h"

namespace ZD {

void CloudCopy::Fields(engine::FieldList& f) {
  f("DataVersion", DataVersion)("Data", Data)("AllKey", AllKey)("ListKey", ListKey)("UploadAll", UploadAll);
}

void ProfileModel::Fields(engine::FieldList& f) {
  // This Fields hides the base one, so without the call DataVersion, Data and the key lists would
  // be missing.
  CloudCopy::Fields(f);
  f("PembrinId", PembrinId)("DisplayName", DisplayName)("CountryCode", CountryCode)("AvatarUrl", AvatarUrl);
  f("FacebookId", FacebookId)("GoogleId", GoogleId)("AppleId", AppleId)("GameCenterId", GameCenterId);
  f("LTVInApp", LTVInApp)("NewlyCreated", NewlyCreated)("UserRole", UserRole);
  f("CurrentTime", CurrentTime)("CreatedAt", CreatedAt)("Settings", Settings);
}

}  // namespace ZD
