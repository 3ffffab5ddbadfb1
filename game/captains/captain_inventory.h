// The player's captains: who has joined and who rides along, their skins, their pieces and what raises them. Each
// change is saved at once, and told by messages.h. Prices are taken by captain_trades.h.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/data.h"
#include "engine/core/map.h"
#include "game/captains/info_captain.h"
#include "game/profile/inventory/counted.h"
#include "game/profile/profile_part.h"

namespace engine {
class FieldList;
class Picture;
}  // namespace engine

namespace ZD {

struct Purse;
struct SkillCaptainStats;
struct SpriteRankCaptain;

Purse PurseOf(EResourceCaptain kind);
Purse PurseOf(ECaptain piecesOf);

struct InfoSkinCaptain {
  ECaptain eCaptain{};
  std::vector<std::string> skins;  // received, by name; Skin_0 comes with the captain
  std::string currentSkins = "Skin_0";
  void Fields(engine::FieldList& f);

  bool Has(ESkinCaptain skin) const;
  std::vector<std::string> GetListAttribute() const;  // the substats of all of them, whichever is worn
};

class CaptainInventory : public ProfilePart {
 public:
  static CaptainInventory& Current();
  void Load() override;
  void Save() override;

  // Of the tables. They throw without a row.
  static const BaseCaptainCharacter& GetBaseCaptain(ECaptain captain);
  static const SkillCaptainStats& GetBaseSkillCaptain(ESkillCaptain skill);
  static const DataRankCaptain& GetDataRank(ERankCaptain rank);
  static const SpriteRankCaptain& GetDataSpriteRankCaptain(ERankCaptain rank);

  // --- The roster
  bool HasCaptain(ECaptain captain) const { return dictCaptains.Has(captain); }
  const InfoCaptain* GetInfoCaptain(ECaptain captain) const { return dictCaptains.Find(captain); }  // none unless owned
  InfoCaptain InfoOrStart(ECaptain captain) const;     // for one who isn't owned: as that one would join
  void AddCaptain(ECaptain captain);                   // the first rides along; nothing for one who is owned
  ECaptain CurrentCaptain() const { return current; }  // NO_CAPTAIN while nobody rides along
  void SelectCaptain(ECaptain captain);
  void UpgradeLevelCaptain(ECaptain captain);
  void UpgradeRankCaptain(ECaptain captain);
  void UpgradeLevelSkillCaptain(ECaptain captain);
  bool EnoughResourceUpgradeCaptain() const;  // somebody can rise in rank

  // --- What raises them. A negative quantity spends.
  int GetQuantityCaptainResource(EResourceCaptain kind) const {
    return resources.at(static_cast<int>(kind))->Quantity();
  }
  CaptainResource& GetCaptainResource(EResourceCaptain kind) { return *resources.at(static_cast<int>(kind)); }
  const auto& GetListCaptainResource() const { return resources; }
  void AddQuantityResource(EResourceCaptain kind, int quantity);

  int GetQuantityCaptainPiece(ECaptain captain) const { return pieces.at(static_cast<int>(captain))->Quantity(); }
  CaptainPieceResource& GetItemCaptainPiece(ECaptain captain) { return *pieces.at(static_cast<int>(captain)); }
  const auto& GetListCaptainPieceResource() const { return pieces; }
  void AddQuantityCaptainPiece(ECaptain captain, int quantity);
  int PiecesAndSouls(ECaptain captain) const;  // pieces of soul stand in for anybody's

  // --- Skins. One that comes before its captain waits, and is worn when the captain joins.
  void AddSkin(ECaptain captain, ESkinCaptain skin);
  void SelectSkin(ECaptain captain, ESkinCaptain skin);
  bool HasCaptainAndSkin(ECaptain captain, ESkinCaptain skin) const;
  bool HasOnlySkin(ECaptain captain, ESkinCaptain skin) const;  // it waits; Skin_0 always does
  bool CanReceiveSkinCaptain(ECaptain captain, ESkinCaptain skin) const { return !HasCaptainAndSkin(captain, skin); }
  ESkinCaptain GetCurrentSkinCaptain(ECaptain captain) const;
  engine::Asset<engine::Picture> GetAvatarCaptain(ECaptain captain) const;  // in the skin that is worn
  std::vector<std::string> GetListAttributeSkinCaptain() const;             // substats, of all owned captains' skins

 private:
  void LoadCaptains();
  void LoadSkins();
  void SaveResouce() const;
  void SaveInfoCaptain() const;
  void SaveCaptainPiece() const;
  void SaveSkinInfo(ECaptain captain) const;
  void SkinsChanged(ECaptain captain);
  static void ShowToOthers();

  engine::Map<ECaptain, InfoCaptain> dictCaptains;
  ECaptain current = NO_CAPTAIN;
  std::vector<std::shared_ptr<CaptainResource>> resources;
  std::vector<std::shared_ptr<CaptainPieceResource>> pieces;
  engine::Map<ECaptain, InfoSkinCaptain> dictSkinCaptain;  // also of those who haven't joined

  // What only a later version knows goes back with every save.
  engine::Data::List tempCaptain;
  std::vector<int> tempResourceCaptain, tempCaptainPiece;
};

}  // namespace ZD
