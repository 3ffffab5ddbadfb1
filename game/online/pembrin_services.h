// Small services beside the server's client.
#pragma once

#include <string>

#include "game/online/messages.h"

namespace ZD {

struct CloudDataResponse {
  engine::Data Data;
  void Fields(engine::FieldList& f);
};

namespace PembrinServices {

// As Context::LoginServer, but without its toasts and with the error.
void LoginSequence(bool showWaiting, engine::Reply<> success, OnError error = {});

bool IsFBLinked();
bool IsGoogleLinked();
bool IsGameCenterLinked();
bool IsVerified();  // by any of them

void WritePlayerEvent(std::string name, engine::Data values);  // reaches the server, now or after a later login
void RegisterForPush(const std::string& token);                // once the player is logged in
// What the server's copy of the save holds under the key.
void GetValue(const std::string& key, engine::Data defaultValue, engine::Reply<const CloudDataResponse&> success,
              OnError error = {});

}  // namespace PembrinServices

namespace PembrinUtils {
std::string GetDeviceId();  // shown to the player; it proves nothing to the server
}

}  // namespace ZD
