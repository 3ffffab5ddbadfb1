// What the server sends without being asked.
#pragma once

namespace ZD {

class Connection;

void ListenToPushes(Connection& connection);

}  // namespace ZD
