// What tools/precompiled.h tells all other files not to compile again.
#include "engine/core/data.h"
#include "engine/core/event.h"

template class std::basic_string<char>;
template class std::vector<std::string>;
template class std::vector<engine::Data>;
template class std::vector<std::pair<std::string, engine::Data>>;
template class std::function<void()>;
template class engine::Event<>;
