// Leads players who have come far enough to a survey, while the server asks for one.
#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/data/config/lever.h"
#include "game/data/config/pembrin_config.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/player.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/window.h"

namespace ZD {

constexpr Lever<bool> IS_SHOWN{ESource::Service, "IsShowSurvey", false};
constexpr Lever<int> FROM_LEVEL{ESource::Service, "level_show_Survey", 5};
constexpr Lever<std::string> LINK{ESource::Service, "url_survey", PembrinConfig::LinkSurvey};

class UISurvey : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("OnClickSurvey", &UISurvey::OnClickSurvey);
  }

 private:
  // The link comes from outside: it may lead to a web page, and to no file or program.
  void OnClickSurvey() {
    const std::string link = LINK();
    if (link.starts_with("https://") || link.starts_with("http://"))
      engine::Service<engine::Device>().OpenLink(link);
    else if (!link.empty())
      engine::LogWarning("the survey's link is no web page");
    Hide();
  }
};

static bool CanActiveSurvey() {
  const Player& player = *Player::Instance;
  return IS_SHOWN() && !LINK().empty() &&
         Tables::zone->GetWaveCountTotal(player.MaxUnlockedZone, player.MaxUnlockedLevel) >= FROM_LEVEL();
}

static const RegisteredWindow<UISurvey> registered{"UI/Menu/Survey"};
static const HomeEntry entry{{.name = "Survey",
                              .place = EHomePlace::Activities,
                              .order = 90,
                              .icon = "home/survey",
                              .title = "title_survey",
                              .open = [] { Open<UISurvey>(); },
                              .isShown = CanActiveSurvey}};

}  // namespace ZD
