// What the career's player does at home for nothing: wherever a dot waits, it presses all that has no price.
#pragma once

namespace career {

void RunErrands();
void Settle();  // sits through a video and closes what is open

}  // namespace career
