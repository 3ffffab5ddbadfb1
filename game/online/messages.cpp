/*
 * Turns server messages into records and back, and errors into text. MessageData::Named wraps an
 * outgoing request, while ReadMessage reads an envelope, or the body inside it, into the type that
 * the caller names.
 */
#include "game/online/messages.h"

#include "engine/language/language.h"

namespace ZD {

static std::string CodeName(PembrinErrorCode code) {
  using enum PembrinErrorCode;
  // Without a default the compiler can warn of an enumerator that has no case. A code that the
  // enum lacks, such as 1234, leaves the switch and is shown as its number.
  switch (code) {
    case ServerDown:
      return "ServerDown";
    case Success:
      return "Success";
    case Unknown:
      return "Unknown";
    case AccountBanned:
      return "AccountBanned";
    case MultiDeviceOnline:
      return "MultiDeviceOnline";
    case FACEBOOK_ALREADY_LINK:
      return "FACEBOOK_ALREADY_LINK";
    case CheckInternet:
      return "CheckInternet";
    case Logining:
      return "Logining";
    case NotLogin:
      return "NotLogin";
    case UpdateRequire:
      return "UpdateRequire";
    case GIFTCODE_LIMITED:
      return "GIFTCODE_LIMITED";
    case GIFTCODE_ALREADY_CLAIMED:
      return "GIFTCODE_ALREADY_CLAIMED";
    case GIFTCODE_INVALID:
      return "GIFTCODE_INVALID";
    case GIFTCODE_EXPIRED:
      return "GIFTCODE_EXPIRED";
    case GIFTCODE_OLD_VERSION:
      return "GIFTCODE_OLD_VERSION";
    case ForceUpdateRequire:
      return "ForceUpdateRequire";
  }
  return std::to_string(static_cast<int>(code));
}

PembrinError PembrinError::NoNetwork() {
  return {PembrinErrorCode::CheckInternet, engine::Translate("lb_check_network")};
}

std::string PembrinError::ToString() const {
  std::string text = engine::Format("PembrinError({0}, {1}", CodeName(Error), ErrorMessage);
  if (!ErrorDetails.Empty()) text += " - Details: ";
  for (const auto& [key, values] : ErrorDetails) {
    text += key + ": ";
    for (size_t i = 0; i < values.size(); ++i) text += (i > 0 ? ", " : "") + values[i];
    text += " | ";
  }
  // Runs after the server's text is in, to catch its line breaks too. The parameter is unsigned
  // because bytes of UTF-8 letters can be negative as plain char, and so less than a space.
  std::erase_if(text, [](unsigned char c) { return c < ' ' || c == 0x7f; });
  return text + ")";
}

void PembrinError::Fields(engine::FieldList& f) {
  f("Error", Error)("ErrorMessage", ErrorMessage)("ClearData", ClearData);
  f("ErrorDetails", ErrorDetails)("CustomData", CustomData);
}

MessageData MessageData::Named(std::string name, engine::Data fields) {
  // Copied into the body before the move below empties it.
  fields.Set("Name", name);
  fields.Set("Log", true);
  return {.Name = std::move(name), .Body = std::move(fields)};
}

void MessageData::Fields(engine::FieldList& f) { f("Name", Name)("Log", Log)("Body", Body); }

void MessageResponse::Fields(engine::FieldList& f) {
  f("Name", Name)("Status", Status)("Msg", Msg)("Body", Body)("Error", Error);
}

bool ReadMessage(const engine::Data& sent, const engine::FieldType& type, void* into, bool isText) {
  engine::Data parsed;
  // A text is parsed as JSON unless the target is a string: "12" becomes a number for an int but
  // stays "12" for a string. Text that isn't JSON is taken as it stands.
  const engine::Data& value = !isText && sent.IsText() && engine::ParseJson(sent.AsText(), parsed) ? parsed : sent;
  if (value.IsNull()) return false;
  engine::FieldReader reader("a message of the server", false);
  type.Read(into, value, reader);
  // Asked after Read, so `into` may have changed even when this is false.
  return reader.Fits();
}

}  // namespace ZD
