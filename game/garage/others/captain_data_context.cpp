/*
 * Collects the chosen captain, the captain rows and the skins from their separate store keys into
 * one DataCapParse, and saves that under a key of its own. LoadData builds the value anew each
 * time, so nothing of the one saved before is carried over.
 */
#include "game/garage/others/captain_data_context.h"

#include "engine/core/enum_names.h"
#include "engine/store/store.h"
#include "game/core/saved_record.h"
#include "game/data/ids/captain_ids.h"
#include "game/garage/others/read_quietly.h"

namespace ZD {

static const InProfile<CaptainDataContext> registered("CaptainNewData");
static const SavedRecord<DataCapParse> KeyAllCapInfo("PREF_CAP_ALL_INFO_NEW_KEY");

void DataCapGet::Fields(engine::FieldList& f) { f("eCaptain", eCaptain)("skins", skins)("currentSkins", currentSkins); }

void DataCapParse::Fields(engine::FieldList& f) {
  f("CurrCap", CurrCap)("LsCap", LsCap)("DataSkinAllCap", DataSkinAllCap);
}

// The keys are the inventory's, and it is for that to set aside what can't be read.
void CaptainDataContext::LoadData() {
  const engine::Store& store = engine::Store::Current();
  DataCapParse selfData{.CurrCap = store.GetInt("CAP_SELECT", -1)};
  // Whatever a failed read had already put in is dropped.
  if (!ReadQuietly(store.GetText("INFO_CAP"), selfData.LsCap)) selfData.LsCap.clear();
  for (const engine::EnumName& captain : engine::ENUM_NAMES<ECaptain>) {
    const std::string text = store.GetText("CAP_SKIN_" + std::string(captain.name));
    // A captain whose skins can't be read is left out, so the list may be shorter than the enum.
    if (DataCapGet skins; ReadQuietly(text, skins)) selfData.DataSkinAllCap.push_back(skins);
  }
  KeyAllCapInfo.Set(selfData);
}

}  // namespace ZD
