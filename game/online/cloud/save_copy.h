// The store as it travels to the server and back.
#pragma once

#include <string>

#include "engine/core/fields.h"
#include "game/online/profile_model.h"

namespace ZD {

struct DataField {
  std::string Key;
  engine::Data Val;

  // A whole number that the server's language would round travels as { "Long": "digits" }.
  static DataField Of(std::string_view key, const engine::Data& stored);
  void Fields(engine::FieldList& f);
};
using NumberedFields = engine::Map<int, DataField>;

namespace SaveCopy {

NumberedFields AllDeviceData(const CloudCopy& asked);  // the values under its keys

// The copy takes the place of all that it covers, in one step and unnoticed by the queue of changes. False, with
// nothing changed, when any of it can't be read. What it replaces is put aside in the data folder's "replaced/".
bool ProcessDataD(const CloudCopy& copy);
int64_t LevelsWon(const CloudCopy& copy);  // those here, where it doesn't cover them
void EraseStore();                         // puts it aside too

}  // namespace SaveCopy

}  // namespace ZD
