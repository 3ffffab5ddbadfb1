// Ends a match: both results side by side, the player's on the left. From here the next opponent can be sought.
#pragma once

#include "game/battle_ui/end_popup.h"

namespace ZD {

class FrameResultEndGamePVP;
class PVPMatchingController;
struct EndGameMessage;

enum class EResultPVP { Win, Loser, Equal };

class UIEndGamePVP : public EndPopup {
 public:
  void Show(const EndGameMessage& result);
  void ShowFrameDisconnect();
  void FindOpponents();
  void Hide() override { UIBase::Hide(); }  // as for the next battle; the way home is OpenHome

  void Fields(engine::FieldList& f) override;

 private:
  void InitInfo(const EndGameMessage& result, EResultPVP eResult);
  void StopTimeOnceOpen();

  engine::Ref<FrameResultEndGamePVP> frameWiner, frameLoser, frameEqual, frameDisconnectPVP;
  engine::Ref<engine::Object> iconSpine, buttonFindOpponents;
  engine::Ref<PVPMatchingController> _pvpMatchingController;
};

}  // namespace ZD
