// The login. The secret that the game showed when it connected finds the account; without a known one it gets a new
// account. What the game says of its device proves nothing, and is not kept. The save always comes along: the game
// compares it with its own, and no version says whether they are the same one.
import { HourlyCounts } from '../frame/allowance.js';
import { DAY, isoDate } from '../frame/calendar.js';
import { whole } from '../frame/checks.js';
import { Code, Refusal } from '../frame/errors.js';
import { pushDictionary } from './configuration.js';

const PAID_KEY = 'arpu_iap'; // under which the game saves what the player has paid

export default function login(server) {
  const { accounts, saves, sessions } = server;
  const made = new HourlyCounts(server); // by address
  const turnedAway = new HourlyCounts(server);

  server.answer('MOBILE_LOGIN_REQUEST', { AppVersion: whole() }, logIn, { beforeLogin: true });

  function logIn(loggedIn, { AppVersion }, session) {
    refuseOldVersion(AppVersion);
    const known = loggedIn ?? accounts.findBySecret(session.secret);
    const player = known ?? createFor(session.address);
    accounts.refuseIfBanned(player);
    if (server.allowances.left('work', player.id) <= 0) throw new Refusal('too many requests', Code.ServerDown);
    session.appVersion = AppVersion;
    sessions.logIn(session, player.id);
    // Ahead of the answer, so that what the game loads at a login already reads today's events.
    pushDictionary(server, player);
    const secret = known ? undefined : accounts.issueSecret(player.id);
    return { ...profileOf(player), ...saves.copy(player.id), NewlyCreated: !known, Secret: secret };
  }

  function refuseOldVersion(version) {
    const { updateBelow, forceUpdateBelow } = server.settings.login;
    if (version < forceUpdateBelow) throw new Refusal('this version is closed', Code.ForceUpdateRequire);
    if (version < updateBelow) throw new Refusal('this version is too old', Code.UpdateRequire);
  }

  function createFor(address) {
    const { country, newAccountsPerHour } = server.settings.login;
    if (made.of(address) >= newAccountsPerHour) throw new Refusal('too many new accounts', Code.ServerDown);
    refuseIfFull();
    made.add(address);
    return accounts.create(country);
  }

  function refuseIfFull() {
    if (!server.isFull) return;
    const { databaseBytes } = server.settings.limits;
    if (turnedAway.of('all') === 0)
      server.log(`the database is full: newcomers are refused, and large saves don't grow; limits.databaseBytes is ${databaseBytes}`);
    turnedAway.add('all');
    throw new Refusal('the server is full', Code.ServerDown);
  }

  function profileOf(player) {
    const paid = saves.value(player.id, PAID_KEY);
    return {
      PembrinId: player.id,
      DisplayName: player.name,
      AvatarUrl: player.avatar,
      CountryCode: player.country,
      FacebookId: player.facebookId ?? '',
      UserRole: player.role,
      LTVInApp: Number.isFinite(paid) ? paid : 0,
      CreatedAt: isoDate(player.createdAt),
      CurrentTime: isoDate(server.now()),
    };
  }

  sessions.onLogin(({ id, country, lastOnline }) => {
    const FirstLoginToDay = Math.floor(lastOnline / DAY) !== Math.floor(server.now() / DAY);
    accounts.change(id, { lastOnline: server.now() });
    saves.dropUnused();
    sessions.push(id, 'msgAsync', { Name: 'ON_USER_LOGIN', Status: 1, Body: { FirstLoginToDay } });
    sessions.push(id, 'set-country', `country-${country}`);
  });
  sessions.onLogout(({ id }) => accounts.change(id, { lastOnline: server.now() }));
}
