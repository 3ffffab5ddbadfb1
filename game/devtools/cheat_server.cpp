// Which servers a tester plays on, and the way to another one.
#include <algorithm>

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/net/web_address.h"
#include "engine/store/store.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/core/game_manager.h"
#include "game/online/client/connection.h"
#include "game/online/cloud/save_copy.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/online/profile_model.h"
#include "game/profile/player_data_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

// The save belongs to the server that is left: it is put aside, and the game ends with nothing but the choice.
static void MoveTo(Server server, const std::string& address) {
  // Holds its own copies of the server and the address, since it runs twice: at once, and again
  // from world.Left, after MoveTo has returned. The order inside counts: DeleteAll comes first, so
  // that the two settings written after it are still in the store at Sync.
  const auto keepOnlyChoice = [server, address] {
    engine::Store::Current().DeleteAll();
    Connection::SetCurrentServer(server);
    Connection::SetIpServerTest(address);
    engine::Store::Current().Sync();
  };
  Connection::Current().DisconnectServer();
  SaveCopy::EraseStore();
  keepOnlyChoice();
  engine::World& world = engine::World::Current();
  world.Left.Add(&world, std::function<void()>(keepOnlyChoice));  // on its way out the game saves the profile again
  PembrinIO::ExitGame();
}

class CheatConfigServer : public UIBase {
 public:
  // The drop-down and the addresses share one index: 0 is the Publish address and testAddresses[i]
  // stands at i + 1, so entry 2 is testAddresses[1]. The drop-down isn't filled here, so its
  // entries have to keep to this order.
  void Show() override {
    addresses = {Connection::Current().GetServer(Server::Publish)};
    addresses.insert(addresses.end(), testAddresses.begin(), testAddresses.end());
    const std::string current = Connection::Current().GetServer(Connection::CurrentServer());
    const auto entry = std::ranges::find(addresses, current);
    // An address typed by hand may match no entry. Then the drop-down stays as it is, and just the
    // text field shows the current address.
    if (entry != addresses.end()) dropdownServerData->Choose(static_cast<int>(entry - addresses.begin()));
    ipServerData->SetText(current);
    dropdownServerData->OnChange.Add(this, &CheatConfigServer::OnChangeDropdownServerData);
    UIBase::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("dropdownServerData", dropdownServerData)("ipServerData", ipServerData)("testAddresses", testAddresses);
    f("OnClickChangeServerData", &CheatConfigServer::OnClickChangeServerData);
  }

 private:
  void OnChangeDropdownServerData(int entry) {
    // An entry beyond the known addresses leaves the typed text alone.
    if (entry < std::ssize(addresses)) ipServerData->SetText(addresses[entry]);
  }

  // The entry decides between Publish (0) and Test (anything else), while the address comes from
  // the text field, so what was typed over an entry's address counts.
  void OnClickChangeServerData() {
    const Server server = dropdownServerData->Chosen() == 0 ? Server::Publish : Server::Test;
    const std::string address = ipServerData->Entry();
    const auto parsed = engine::WebAddress::Parse(address);
    // A text that doesn't parse gives an empty result, which is tested before it is read.
    if (server == Server::Test && !(parsed && parsed->IsSafeForSecrets()))
      return ToastManager::ShowMessage("Use https://, or http:// in the local network");
    // Nothing changes before the tester agrees. The callback takes copies, because it may run
    // after this method has ended and the field has changed.
    OpenAlertDialog("Change server", "This erases the save on this device and ends the game. A copy is kept.",
                    [server, address] { MoveTo(server, address); });
  }

  engine::Ref<engine::DropDown> dropdownServerData;
  engine::Ref<engine::TextInput> ipServerData;
  std::vector<std::string> testAddresses;  // of the entries after "Publish"
  std::vector<std::string> addresses;      // of all entries
};

// Both the ChangeServer button and the window's registration come through here, so the role is
// checked on either way; for anybody else nothing opens.
static void OpenSwitcher() {
  if (GameManager::IsTesterVarlok()) Open<CheatConfigServer>();
}

class CheatServer : public engine::Component {
 public:
  void OnEnabled() override {
    InitInfoServer();
    txtServer->SetText(Connection::CurrentServer() == Server::Publish ? "Publish" : "Test");
    ShowMatchServer();
  }

  void Fields(engine::FieldList& f) override {
    f("txtInfo", txtInfo)("txtServer", txtServer)("txtPVPServer", txtPVPServer);
    f("LoadKey", &CheatServer::LoadKey)("AddXP", &CheatServer::AddXP);
    f("ChangeServer", &CheatServer::ChangeServer)("ChangeServerPVP", &CheatServer::ChangeServerPVP);
  }

 private:
  // The text is put together once per OnEnabled. A login that is completed later replaces
  // "Connecting......" when the component is next enabled.
  void InitInfoServer() {
    const ProfileModel& profile = Context::CurrentUserPlayfabProfile();
    const std::string who = "\nName: " + profile.DisplayName + "\nID: " + profile.PembrinId;
    txtInfo->SetText("Ver: " + std::to_string(UserDataServices::DataChangeCount()) +
                     (PembrinIO::IsLogined() ? who : "\n Connecting......"));
  }
  void ShowMatchServer() { txtPVPServer->SetText(Connection::PVP_Server() ? "PVP_Publish" : "PVP_Test"); }

  void LoadKey() { Connection::ReloadKeyServer(); }
  void AddXP() { PlayerDataManager::SetPointBattlePass(PlayerDataManager::GetPointBattlePass() + 5); }
  void ChangeServer() { OpenSwitcher(); }
  void ChangeServerPVP() {
    Connection::SetPVP_Server(!Connection::PVP_Server());
    // Reads the setting back instead of assuming the new value, so the label shows what Connection
    // holds.
    ShowMatchServer();
  }

  engine::Ref<engine::Label> txtInfo, txtServer, txtPVPServer;
};

static const RegisteredWindow<CheatConfigServer> registeredSwitcher{"Testers/Switcher", {.opener = OpenSwitcher}};
static const engine::Registered<CheatServer> registered;

}  // namespace ZD
