// Links an account to one of a social network, by which another device can take it up.
import { text } from '../frame/checks.js';
import { Code, Refusal } from '../frame/errors.js';

const LinkType = { FirstLink: 0, LinkNewDevice: 1, ReLogin: 2 };
const token = text(4000, /^[!-~]+$/);

export default function socialLink(server) {
  const { accounts, saves, sessions } = server;
  server.remote.set('On_Syn_FB', () => Boolean(server.settings.socialLink.verifier)); // or the game says "soon"

  server.answer('FB_LINK_REQUEST_V2', { AccessToken: token }, async (player, { AccessToken }, session) => {
    const facebookId = await ownerOf(AccessToken);
    if (session.player?.id !== player.id) throw new Refusal('not logged in', Code.NotLogin);
    return server.db.atomically(() => link(session, facebookId));
  });

  async function ownerOf(accessToken) {
    const { verifier } = server.settings.socialLink;
    if (!verifier) throw new Refusal('this server links no accounts');
    const asked = {
      headers: { Authorization: `Bearer ${accessToken}` },
      redirect: 'error',
      signal: AbortSignal.timeout(10_000),
    };
    const owner = await fetch(verifier, asked)
      .then((answer) => answer.ok && answer.json())
      .catch(() => undefined);
    if (typeof owner?.id !== 'string' || !owner.id) throw new Refusal('the token is not good');
    return owner.id;
  }

  function link(session, facebookId) {
    const { player } = session;
    if (player.facebookId === facebookId) return answerFor(player, LinkType.ReLogin);
    if (player.facebookId) throw new Refusal('linked to another account', Code.FACEBOOK_ALREADY_LINK);
    const linked = accounts.findByFacebook(facebookId);
    if (linked) return handOver(session, linked);
    accounts.change(player.id, { facebookId });
    return answerFor({ ...player, facebookId }, LinkType.FirstLink);
  }

  function handOver(session, linked) {
    accounts.refuseIfBanned(linked);
    sessions.logIn(session, linked.id);
    return { ...answerFor(linked, LinkType.LinkNewDevice), Secret: accounts.issueSecret(linked.id) };
  }

  function answerFor({ id, name, avatar, facebookId }, type) {
    const identity = { PembrinId: id, DisplayName: name, AvatarUrl: avatar, FacebookId: facebookId };
    return { ...identity, LinkType: type, ...saves.copy(id) };
  }
}
