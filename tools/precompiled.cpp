// A precompiled header belongs to a target, and that needs a source.
