// Hands out the game's two sources of configuration: the dictionary by a push, the remote values as a page.
import { Role } from '../frame/accounts.js';
import { Refusal } from '../frame/errors.js';

export function pushDictionary({ sessions, dictionary }, player) {
  sessions.push(player.id, 'msgAsync', {
    Name: 'REMOTECONFIG_RESPONSE',
    Status: 1,
    Body: { Data: dictionary.values(player) },
  });
}

export default function configuration(server) {
  server.page('/config', () => server.remote.values());
  server.hear('GET_REMOTE_CONFIG', {}, (player) => pushDictionary(server, player));

  server.hear('RELOAD_CONFIG', {}, (player) => {
    if (player.role === Role.Player) throw new Refusal('only for testers');
    server.readSettings();
    server.sessions.refreshAll();
    pushDictionary(server, player);
  });
}
