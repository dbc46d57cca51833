// Tells the text catalogue where the player's language is kept, and what its composed texts speak of.
#pragma once

namespace drask {

void ConnectTexts();  // once in a program

}  // namespace drask
