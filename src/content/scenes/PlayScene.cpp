// The play scene: castle, battlefield, town and panels.
