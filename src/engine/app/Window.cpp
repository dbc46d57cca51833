// The game's window.
