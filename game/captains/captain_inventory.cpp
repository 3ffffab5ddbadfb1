#include "game/captains/captain_inventory.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "game/captains/messages.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/saved_record.h"
#include "game/events/season/event_quests.h"
#include "game/garage/others/captain_data_context.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"

namespace ZD {

namespace {

const InProfile<CaptainInventory> registered("captainInventory");

const SavedRecord<std::vector<int>> INFO_RESOURCES_CAPTAIN("RE_CAP"), INFO_CAPTAIN_PIECE("CAP_PIECE");
const Saved<std::string> INFO_CAPTAIN("INFO_CAP");  // [[captain, rank, level, skill level], ...]
const Saved<int> INFO_CURRENT_CAPTAIN("CAP_SELECT", static_cast<int>(NO_CAPTAIN));

// A count for each kind, in the enum's order. Answers those beyond.
template <class Kind>
std::vector<int> LoadCounts(const SavedRecord<std::vector<int>>& saved,
                            std::vector<std::shared_ptr<Counted<Kind>>>& counts) {
  constexpr size_t KINDS = engine::ENUM_NAMES<Kind>.size();
  std::vector<int> stored = saved.Get();
  stored.resize(std::max(stored.size(), KINDS));
  for (size_t kind = 0; kind < KINDS; ++kind)
    counts.push_back(std::make_shared<Counted<Kind>>(static_cast<Kind>(kind), std::max(0, stored[kind])));
  return {stored.begin() + KINDS, stored.end()};
}

void SaveCounts(const SavedRecord<std::vector<int>>& saved, const auto& counts, const std::vector<int>& beyond) {
  std::vector<int> stored;
  for (const auto& count : counts) stored.push_back(count->Quantity());
  stored.insert(stored.end(), beyond.begin(), beyond.end());
  saved.Set(stored);
}

// None for a row that the tables can make nothing of.
std::optional<InfoCaptain> ReadCaptain(const engine::Data::List& row) {
  const auto fits = [](const engine::Data& value) {
    return value.IsInt() && value.AsInt() >= 0 && value.AsInt() < 10000;
  };
  if (row.size() < 4 || !std::all_of(row.begin(), row.begin() + 4, fits)) return {};
  const auto number = [&](int column) { return static_cast<int>(row[column].AsInt()); };
  const InfoCaptain info{ECaptain{number(0)}, ERankCaptain{number(1)}, number(2), number(3)};
  if (!Tables::databaseUpgradeRankCaptainCharacter->GetDataRank(info.IDRank)) return {};
  const int mostLevels = info.Base().MaxLevelCaptainFollowRank(info.Base().endRank);
  if (info.LevelCaptain < 1 || info.LevelCaptain > mostLevels) return {};
  if (info.LevelSkill < 1 || info.LevelSkill > std::ssize(info.Base().Skill().lstInfoSkill)) return {};
  return info;
}

}  // namespace

CaptainInventory& CaptainInventory::Current() { return Player::Instance->Part<CaptainInventory>(); }

// --- The save

void CaptainInventory::Load() {
  tempResourceCaptain = LoadCounts(INFO_RESOURCES_CAPTAIN, resources);
  LoadCaptains();
  current = ECaptain{INFO_CURRENT_CAPTAIN.Get()};
  if (!HasCaptain(current)) current = NO_CAPTAIN;
  tempCaptainPiece = LoadCounts(INFO_CAPTAIN_PIECE, pieces);
  LoadSkins();
}

// A row that can't be read costs only that captain. Of two rows of one captain the first holds.
void CaptainInventory::LoadCaptains() {
  const std::string text = INFO_CAPTAIN.Get();
  engine::Data rows;
  bool isWhole = text.empty() || (engine::ParseJson(text, rows) && (rows.IsList() || rows.IsNull()));
  for (const engine::Data& row : rows.AsList()) {
    if (!row.AsList().empty() && row.AsList()[0].AsInt() >= CAPTAINS)
      tempCaptain.push_back(row);
    else if (const std::optional<InfoCaptain> info = ReadCaptain(row.AsList()); !info)
      isWhole = false;
    else if (!HasCaptain(info->IDCaptain))
      dictCaptains.Set(info->IDCaptain, *info);
  }
  if (!isWhole) INFO_CAPTAIN.SetAside();
}

void CaptainInventory::Save() {
  SaveResouce();
  SaveInfoCaptain();
  INFO_CURRENT_CAPTAIN.Set(static_cast<int>(current));
  SaveCaptainPiece();
  for (const auto& [captain, info] : dictCaptains) SaveSkinInfo(captain);
  ShowToOthers();
}

void CaptainInventory::SaveResouce() const {
  SaveCounts(INFO_RESOURCES_CAPTAIN, resources, tempResourceCaptain);
  ShowToOthers();
}

void CaptainInventory::SaveCaptainPiece() const { SaveCounts(INFO_CAPTAIN_PIECE, pieces, tempCaptainPiece); }

void CaptainInventory::SaveInfoCaptain() const {
  engine::Data::List rows;
  for (const auto& [captain, info] : dictCaptains)
    rows.emplace_back(engine::Data::List{static_cast<int>(captain), static_cast<int>(info.IDRank), info.LevelCaptain,
                                         info.LevelSkill});
  rows.insert(rows.end(), tempCaptain.begin(), tempCaptain.end());
  INFO_CAPTAIN.Set(engine::ToJson(engine::Data(std::move(rows))));
  ShowToOthers();
}

void CaptainInventory::ShowToOthers() { CaptainDataContext::LoadData(); }

// --- The tables

const BaseCaptainCharacter& CaptainInventory::GetBaseCaptain(ECaptain captain) {
  if (const BaseCaptainCharacter* base = Tables::databaseCaptainCharacter->GetBaseCaptain(captain)) return *base;
  throw std::out_of_range("there is no captain " + std::to_string(static_cast<int>(captain)));
}
const SkillCaptainStats& CaptainInventory::GetBaseSkillCaptain(ESkillCaptain skill) {
  return Tables::dataBaseSkillCaptainCharacter->GetBaseSkill(skill);
}
const DataRankCaptain& CaptainInventory::GetDataRank(ERankCaptain rank) {
  return Tables::databaseUpgradeRankCaptainCharacter->NeedDataRank(rank);
}
const SpriteRankCaptain& CaptainInventory::GetDataSpriteRankCaptain(ERankCaptain rank) {
  return Tables::databaseUpgradeRankCaptainCharacter->GetDatSpriteRank(rank);
}

// --- The roster

InfoCaptain CaptainInventory::InfoOrStart(ECaptain captain) const {
  return HasCaptain(captain) ? dictCaptains.At(captain) : InfoCaptain::AtStart(captain);
}

void CaptainInventory::AddCaptain(ECaptain captain) {
  if (HasCaptain(captain)) return;
  dictCaptains.Set(captain, InfoCaptain::AtStart(captain));
  dictSkinCaptain[captain].eCaptain = captain;  // with the skins that have waited
  if (current == NO_CAPTAIN) SelectCaptain(captain);
  Messages::EVENT_ADD_CAPTAIN.Send(captain);
  SkinsChanged(captain);
  SaveInfoCaptain();
}

void CaptainInventory::SelectCaptain(ECaptain captain) {
  current = captain;
  Player::Instance->UpdateTotalPlayerStat();
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Send(captain);
  INFO_CURRENT_CAPTAIN.Set(static_cast<int>(captain));
  ShowToOthers();
}

void CaptainInventory::UpgradeLevelCaptain(ECaptain captain) {
  ++dictCaptains.At(captain).LevelCaptain;
  Messages::EVENT_UPGRADE_LEVEL_CAPTAIN.Send(captain);
  if (captain == current) Player::Instance->UpdateTotalPlayerStat();
  SaveInfoCaptain();
}

void CaptainInventory::UpgradeRankCaptain(ECaptain captain) {
  ERankCaptain& rank = dictCaptains.At(captain).IDRank;
  rank = rank + 1;
  Messages::EVENT_UPGRADE_RANK_CAPTAIN.Send(captain);
  if (captain == current) Player::Instance->UpdateTotalPlayerStat();
  SaveInfoCaptain();
}

void CaptainInventory::UpgradeLevelSkillCaptain(ECaptain captain) {
  ++dictCaptains.At(captain).LevelSkill;
  Messages::EVENT_UPGRADE_LEVEL_SKILL_CAPTAIN.Send(captain);
  SaveInfoCaptain();
}

bool CaptainInventory::EnoughResourceUpgradeCaptain() const {
  return std::ranges::any_of(dictCaptains, [](const auto& entry) { return entry.second.EnoughResourceUpgradeRank(); });
}

// --- What raises them

void CaptainInventory::AddQuantityResource(EResourceCaptain kind, int quantity) {
  GetCaptainResource(kind).AddQuantity(quantity);
  Messages::EVENT_ADD_RESOURCE_CAPTAIN.Send();
  if (quantity < 0 && kind == EResourceCaptain::Dog_Tag) ReportToEventQuests(E_EventQuestType::Spend_DogTag, -quantity);
  if (quantity < 0 && kind == EResourceCaptain::Medal) ReportToEventQuests(E_EventQuestType::Spend_Medal, -quantity);
  SaveResouce();
}

void CaptainInventory::AddQuantityCaptainPiece(ECaptain captain, int quantity) {
  GetItemCaptainPiece(captain).AddQuantity(quantity);
  Messages::EVENT_ADD_CAPTAIN_PIECE.Send();
  SaveCaptainPiece();
}

int CaptainInventory::PiecesAndSouls(ECaptain captain) const {
  return SumOfCounts(GetQuantityCaptainPiece(captain), GetQuantityCaptainResource(EResourceCaptain::Piece_of_Soul));
}

Purse PurseOf(EResourceCaptain kind) {
  return {[kind] { return CaptainInventory::Current().GetQuantityCaptainResource(kind); },
          [kind](int change, PlacementLog) { CaptainInventory::Current().AddQuantityResource(kind, change); }};
}

Purse PurseOf(ECaptain piecesOf) {
  return {
      [piecesOf] { return CaptainInventory::Current().GetQuantityCaptainPiece(piecesOf); },
      [piecesOf](int change, PlacementLog) { CaptainInventory::Current().AddQuantityCaptainPiece(piecesOf, change); }};
}

}  // namespace ZD
