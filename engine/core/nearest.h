// The known name most like one that a mistake holds, for complaints.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Empty when none is near.
std::string_view Nearest(std::string_view wrong, const std::vector<std::string_view>& known);
// "; did you mean 'Buggy'?", or nothing.
std::string DidYouMean(std::string_view wrong, const std::vector<std::string_view>& known);

}  // namespace engine
