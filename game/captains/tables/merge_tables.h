// What turns captains into something else: the recipes of merging, and what a second copy of a captain or skin is
// worth.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "game/captains/captain_kinds.h"
#include "game/data/ids/item_ids.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

// The two captains that it needs stay with the player. Their ranks are shown, but only their levels are tested.
struct CaptainMergeElement {
  ECaptain eCaptain{};
  ECaptain eCaptainNeed1{}, eCaptainNeed2{};
  ERankCaptain eRankCaptainNeed1{}, eRankCaptainNeed2{};
  int levelCaptainNeed1 = 0, levelCaptainNeed2 = 0;
  int levelSkillCaptainNeed1 = 0, levelSkillCaptainNeed2 = 0;
  int PieceNeed = 0, ADNNeed = 0;  // pieces of soul, and DNA
  void Fields(engine::FieldList& f);

  ECaptain GetEcaptainSlot(int slot) const { return slot == 0 ? eCaptainNeed1 : eCaptainNeed2; }
  ERankCaptain GetERankSlot(int slot) const { return slot == 0 ? eRankCaptainNeed1 : eRankCaptainNeed2; }
  int GetLevelSlot(int slot) const { return slot == 0 ? levelCaptainNeed1 : levelCaptainNeed2; }
  int GetLevelSkillSlot(int slot) const { return slot == 0 ? levelSkillCaptainNeed1 : levelSkillCaptainNeed2; }
};

struct DataCaptainMerge {
  std::vector<CaptainMergeElement> lstCaptainMerge;
  engine::Asset<engine::Picture> IconADN;
  void Fields(engine::FieldList& f);

  const CaptainMergeElement* GetMergeCapInfo(ECaptain captain) const;  // none without a recipe
  bool HasCaptainMerge(ECaptain captain) const { return GetMergeCapInfo(captain) != nullptr; }
};

struct ExchangeCap {
  ECaptain ECap{};
  int QuantityPiece = 0;
  void Fields(engine::FieldList& f);
};

struct ExchangeCapSkin {
  ECaptain ECap{};
  EMoney ECurrency{};
  int Quantity = 0;
  void Fields(engine::FieldList& f);
};

// Of two rows the later one holds; without one it is 0.
struct CaptainExchangePiece {
  std::vector<ExchangeCap> DataCap;
  std::vector<ExchangeCapSkin> DataCapSkin;
  void Fields(engine::FieldList& f);

  int Quantity(ECaptain captain) const;  // how many of the captain's pieces
  int QuantitySkin(ECaptain captain, EMoney& currency) const;
};

namespace Tables {
extern Table<DataCaptainMerge> dataMergeCaptain;
extern Table<CaptainExchangePiece> dataCapExchange;
}  // namespace Tables

}  // namespace ZD
