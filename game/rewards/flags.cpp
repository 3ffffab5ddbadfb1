#include "game/rewards/flags.h"

namespace engine {

void FieldFormat<ZD::Flags>::Read(ZD::Flags& value, const Data& from, FieldReader& reader) {
  if (!from.IsList()) return reader.Complain("expected a list of true and false");
  value.flags.clear();
  for (const Data& entry : from.AsList()) {
    bool flag = false;
    ReadValue(flag, entry, reader);
    value.flags.push_back(flag);
  }
}

Data FieldFormat<ZD::Flags>::Write(const ZD::Flags& value) {
  Data::List list;
  for (const bool flag : value.flags) list.emplace_back(flag);
  return list;
}

Data FieldFormat<ZD::Flags>::Schema(Data& definitions) {
  return Data::Members{{"type", "array"}, {"items", SchemaValue<bool>(definitions)}};
}

}  // namespace engine
