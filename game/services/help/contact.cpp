/*
 * Opens the makers' pages and a prepared support mail through the device's links, with addresses
 * taken from the build's configuration. A component on the buttons looks up the same configuration
 * and hides those whose address is empty.
 */
#include "game/services/help/contact.h"

#include "engine/core/by_enum.h"
#include "engine/core/object.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/language/language.h"
#include "game/core/server_session.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/pembrin_config.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD::Contact {

using engine::Translate;

enum class EMakersPage { Fanpage, Group, Mail, Policy, Terms };
// The order must match EMakersPage, since a page is looked up by its enum value.
constexpr engine::ByEnum<EMakersPage, const char*> ADDRESSES({PembrinConfig::LinkFanpageWeb,
                                                              PembrinConfig::LinkGroupWeb, PembrinConfig::MailSupport,
                                                              PembrinConfig::LinkPolicy, PembrinConfig::LinkTerms});

// Takes a button away that leads to a page of the makers which this build has no address for.
class MakersPage : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f.Required("page", page); }
  // An empty text means no address. Its first character is read directly, so an entry may be empty
  // but not null.
  void OnCreated() override { object.SetActive(ADDRESSES[page][0] != '\0'); }

 private:
  EMakersPage page{};
};
static const engine::Registered<MakersPage> registered;

static engine::Device& Device() { return engine::Service<engine::Device>(); }

// In the social network's own application, else in the browser.
static void OpenPage(const char* app, const char* web) {
  // The result of the first attempt matters: the web address is opened only when it is false.
  if (!Device().OpenLink(app)) Device().OpenLink(web);
}

void ShowLinkGroup() { OpenPage(PembrinConfig::LinkGroup, PembrinConfig::LinkGroupWeb); }
void ShowLinkFanpage() { OpenPage(PembrinConfig::LinkFanpage, PembrinConfig::LinkFanpageWeb); }

void ContactToEmail() {
  // The prefix tells support whether the player was logged in: "R: " if so, "D: " if not.
  const std::string id = (ServerSession::Current().IsLogined ? "R: " : "D: ") + UserInfo::GetUserId();
  // The blank lines on top leave room for the player's own words above the details. The numbers
  // follow the order of the arguments, so a new one belongs at the end or the others must be
  // renumbered.
  const std::string body = engine::Format(
      "{0}\n\n\n\n________\n\n{1}\n\nModel: {2}\n\nOS: {3}\n\nID: {4}\n\nName: {5}\n\nVersion: A.{6}\n\n",
      Translate("lb_boby_feedback_mail"), Translate("lb_not_modify_boby_feedback_mail"), Device().Model(),
      Device().System(), id, Player::Instance->GetPlayerName(), GameConfigManager::VERSION_CODE);
  Device().OpenLink(engine::MailLink(PembrinConfig::MailSupport, Translate("lb_subject_feedback_mail"), body));
}

}  // namespace ZD::Contact
