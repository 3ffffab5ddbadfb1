// Where the game keeps what it remembers between runs.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// Empty until the game opens one: then nothing is kept on disk, as in tests.
const std::string& DataFolder();
bool IsDataFolderRefused();  // it can't be made: the game goes on, and its player must know that nothing is kept
// The folder of this name among the user's data ($XDG_DATA_HOME, else ~/.local/share), made when missing. Nobody else
// may look into it.
void OpenDataFolder(std::string_view name);
void CloseDataFolder();  // worlds made from now on keep nothing

// For what can be made anew ($XDG_CACHE_HOME, else ~/.cache). Opened and closed with the other; made by who writes
// there.
const std::string& CacheFolder();
bool EmptyCache();  // for a disk that is full; false when there was nothing

}  // namespace engine
