/*
 * Passes a picture and a text on to the image and label bound in Fields, which must both be set
 * before the setters run.
 */
#include "game/modes/campaign/icon_event_in_game.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<IconEventInGame> registered;

void IconEventInGame::Fields(engine::FieldList& f) { f("icon", icon)("labelText", labelText); }

void IconEventInGame::InitSprite(engine::Asset<engine::Picture> picture) { icon->picture = picture; }
void IconEventInGame::InitDesc(std::string_view text) { labelText->SetText(text); }

}  // namespace ZD
