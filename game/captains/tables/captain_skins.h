// The captains' portraits, the other clothes that they can get, and what those add.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

struct DataInfoSkin {
  ESkinCaptain skin = ESkinCaptain::Skin_1;
  engine::Asset<engine::Picture> avatar;
  std::string conditional;                // how it can be had: a brace text whose "Type" is Cash, Event or IAP
  std::vector<std::string> lstAttribute;  // substats; "None" for nothing
  void Fields(engine::FieldList& f);

  std::string StatsBuff() const;  // a line for each
};

struct SkinCaptain {
  ECaptain eCaptain{};
  engine::Asset<engine::Picture> avatarDefault;
  std::vector<DataInfoSkin> infoSkins;  // from Skin_1 on
  void Fields(engine::FieldList& f);
};

// What a captain has no row for is none.
struct DataCaptainSkin {
  std::vector<SkinCaptain> skinCaptains;
  void Fields(engine::FieldList& f);
  void Init();

  const SkinCaptain* GetDataSkin(ECaptain captain) const;
  const DataInfoSkin* GetDataSkin(ECaptain captain, ESkinCaptain skin) const;

  // A skin that the captain hasn't shows the default portrait.
  engine::Asset<engine::Picture> GetSprite(ECaptain captain, ESkinCaptain skin) const;
  engine::Asset<engine::Picture> GetSpriteDefault(ECaptain captain) const {
    return GetSprite(captain, ESkinCaptain::Skin_0);
  }
  engine::Asset<engine::Picture> GetSpriteDefault(int row,
                                                  ESkinCaptain skin) const;  // as other players' records say it

 private:
  engine::Map<ECaptain, const SkinCaptain*> dictSkinCaptain;
};

namespace Tables {
extern Table<DataCaptainSkin> dataCaptainSkin;
}

}  // namespace ZD
