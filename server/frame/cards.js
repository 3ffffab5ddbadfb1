// How a player appears to others: by what the server knows, never by what a message claims.
const GUEST_KEY = 'PREF_USER_NAME_DEFAULT'; // what the game calls a player who has chosen no name

export function nameOf({ saves }, { id, name }) {
  if (name) return name;
  const guest = saves.value(id, GUEST_KEY);
  return typeof guest === 'string' && /^Guest\d{7}$/.test(guest) ? guest : `Guest ${id.slice(0, 4)}`;
}

export function cardOf(server, player) {
  return {
    id: player.id,
    DisplayName: nameOf(server, player),
    AvatarUrl: player.avatar,
    CountryCode: player.country,
    IsOnline: server.sessions.isOnline(player.id),
    LastOnline: player.lastOnline,
  };
}
