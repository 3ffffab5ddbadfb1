// What tools/precompiled.h tells all other files not to compile again.
#include "engine/core/data.h"
#include "engine/core/event.h"
#include "engine/core/object.h"

// An explicit instantiation compiles the members here once, for other files to link to. If a line
// goes while its extern declaration stays, linking can fail for want of the symbol.
template class std::basic_string<char>;
template class std::vector<std::string>;
// This compiles members that nobody calls as well, so Data must be a complete type here and
// support all of them.
template class std::vector<engine::Data>;
template class std::vector<std::pair<std::string, engine::Data>>;
template class std::function<void()>;
template class engine::Event<>;
// CopyFields compares field types by address, so FieldTypeOf must return the same object for a
// type at each call, whichever file asks.
template const engine::FieldType& engine::FieldTypeOf<bool>();
template const engine::FieldType& engine::FieldTypeOf<int>();
template const engine::FieldType& engine::FieldTypeOf<int64_t>();
template const engine::FieldType& engine::FieldTypeOf<float>();
template const engine::FieldType& engine::FieldTypeOf<double>();
template const engine::FieldType& engine::FieldTypeOf<std::string>();
template const engine::FieldType& engine::FieldTypeOf<engine::Vec2>();
template const engine::FieldType& engine::FieldTypeOf<engine::Vec3>();
template const engine::FieldType& engine::FieldTypeOf<engine::Color>();
template const engine::FieldType& engine::FieldTypeOf<engine::Event<>>();
template const engine::FieldType& engine::FieldTypeOf<engine::Ref<engine::Object>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<int>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<float>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<std::string>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Vec2>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Vec3>>();
template const engine::FieldType& engine::FieldTypeOf<std::vector<engine::Ref<engine::Object>>>();
