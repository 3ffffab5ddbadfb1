// The skins of CaptainInventory.
#include <algorithm>

#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_skins.h"
#include "game/core/saved_record.h"
#include "game/data/items/enums.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const SavedRecord<InfoSkinCaptain> PREFX_INFO_CAPTAIN_SKIN("CAP_SKIN_");

void InfoSkinCaptain::Fields(engine::FieldList& f) {
  f("eCaptain", eCaptain)("skins", skins)("currentSkins", currentSkins);
}

bool InfoSkinCaptain::Has(ESkinCaptain skin) const {
  return skin == ESkinCaptain::Skin_0 || std::ranges::count(skins, engine::NameOf(skin)) > 0;
}

std::vector<std::string> InfoSkinCaptain::GetListAttribute() const {
  std::vector<std::string> substats;
  for (const DataInfoSkin& row : Tables::dataCaptainSkin->GetDataSkin(eCaptain)->infoSkins)
    if (Has(row.skin)) substats.insert(substats.end(), row.lstAttribute.begin(), row.lstAttribute.end());
  return substats;
}

void CaptainInventory::LoadSkins() {
  for (const engine::EnumName& entry : engine::ENUM_NAMES<ECaptain>) {
    const ECaptain captain{entry.value};
    if (auto stored = PREFX_INFO_CAPTAIN_SKIN.Of(entry.name).Find()) dictSkinCaptain.Set(captain, std::move(*stored));
    if (HasCaptain(captain) || dictSkinCaptain.Has(captain)) dictSkinCaptain[captain].eCaptain = captain;
  }
}

void CaptainInventory::SaveSkinInfo(ECaptain captain) const {
  PREFX_INFO_CAPTAIN_SKIN.Of(engine::NameOf(captain)).Set(dictSkinCaptain.At(captain));
}

void CaptainInventory::SkinsChanged(ECaptain captain) {
  Player::Instance->UpdateTotalPlayerStat();
  Messages::EVENT_CHANGE_SKIN_CAPTAIN.Send(static_cast<int>(captain));
  SaveSkinInfo(captain);
  ShowToOthers();
}

void CaptainInventory::AddSkin(ECaptain captain, ESkinCaptain skin) {
  if (HasCaptain(captain) && skin == ESkinCaptain::Skin_0) return;
  const std::string name(engine::NameOf(skin));
  if (!dictSkinCaptain.Has(captain)) dictSkinCaptain.Set(captain, {.eCaptain = captain, .currentSkins = name});
  if (InfoSkinCaptain& record = dictSkinCaptain.At(captain); !record.Has(skin)) record.skins.push_back(name);
  SkinsChanged(captain);
}

void CaptainInventory::SelectSkin(ECaptain captain, ESkinCaptain skin) {
  if (!HasCaptain(captain)) return;
  dictSkinCaptain.At(captain).currentSkins = engine::NameOf(skin);
  SkinsChanged(captain);
}

bool CaptainInventory::HasCaptainAndSkin(ECaptain captain, ESkinCaptain skin) const {
  return HasCaptain(captain) && dictSkinCaptain.At(captain).Has(skin);
}

bool CaptainInventory::HasOnlySkin(ECaptain captain, ESkinCaptain skin) const {
  const InfoSkinCaptain* record = dictSkinCaptain.Find(captain);
  return skin == ESkinCaptain::Skin_0 || (record && !HasCaptain(captain) && record->Has(skin));
}

ESkinCaptain CaptainInventory::GetCurrentSkinCaptain(ECaptain captain) const {
  ESkinCaptain skin = ESkinCaptain::Skin_0;
  if (HasCaptain(captain)) Utils::TryToEnum(dictSkinCaptain.At(captain).currentSkins, skin);
  return skin;
}

engine::Asset<engine::Picture> CaptainInventory::GetAvatarCaptain(ECaptain captain) const {
  return Tables::dataCaptainSkin->GetSprite(captain, GetCurrentSkinCaptain(captain));
}

std::vector<std::string> CaptainInventory::GetListAttributeSkinCaptain() const {
  std::vector<std::string> substats;
  for (const auto& [captain, info] : dictCaptains)
    for (std::string& substat : dictSkinCaptain.At(captain).GetListAttribute()) substats.push_back(std::move(substat));
  return substats;
}

}  // namespace ZD
