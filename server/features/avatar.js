// The picture by which others know a player. Which ones are unlocked only the game knows.
import { text } from '../frame/checks.js';

export default function avatar(server) {
  server.answer('SET_AVATAR', { Avatar: text(33, /^[a-z0-9]{1,16}\|[a-z0-9]{1,16}$/) }, (player, { Avatar }) => {
    server.accounts.change(player.id, { avatar: Avatar });
    return {};
  });
}
