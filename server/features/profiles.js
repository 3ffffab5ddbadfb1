// What players see of each other, taken from their saves; and what they can do about one who misbehaves.
import { Role } from '../frame/accounts.js';
import { nameOf } from '../frame/cards.js';
import { playerId, text } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { Leaderboard } from '../frame/leaderboard.js';
import { parsed } from '../frame/saves.js';
import { versionOf } from './versions.js';
import { Ladder } from './versus/ladder.js';

const LONGEST_TEXT = 8000;
const MOST_VEHICLES = 64;
const LONGEST_REASON = 500;

// A save is its player's word: each reader answers something of its kind, whatever stands there.
const real = (value) => (Number.isFinite(value) ? Math.min(Math.max(value, 0), 2e9) : 0);
const count = (value) => Math.trunc(real(value));
const written = (value) => (typeof value === 'string' && value.length <= LONGEST_TEXT ? value : '');
const pictureId = (value) => (/^[a-z0-9]{1,16}$/.test(written(value)) ? value : '');

const FOR_ALL = {
  Avatar: ['PREF_AVATAR_INFO_CURRENT', pictureId],
  AvatarFrame: ['PREF_CUR_FRAME_', pictureId],
  Exp: ['PREF_USER_INFO_EXP', real],
  PlayerLevel: ['PREF_USER_LEVEL', count],
  MaxUnlockZone: ['PREF_USER_INFO_MAX_ZONE', count],
  MaxUnlockLevel: ['PREF_USER_INFO_MAX_LEVEL', count],
  TotalATK: ['PREF_CURRENT_ATK', real],
  TotalHP: ['PREF_CURRENT_HP', real],
  OwnedVehicles: ['PREF_USER_INFO_CHARACTER', written],
  OwnedVehiclesNew: ['PREF_USER_INFO_CHARACTER_NEW', written],
  CurrentVehicleID: ['PREF_USERINFO_CURRENT_TANK', written],
  EquipWearing2023: ['EQUIPMENT_WEARING_INFO_NEW_2023', written],
  InfoCaptainNew: ['PREF_CAP_ALL_INFO_NEW_KEY', written],
};
const FOR_TESTERS = {
  Coin: ['PREF_USER_INFO_COIN', count],
  Cash: ['PREF_USER_INFO_CASH', count],
  Titanium: ['PREF_USER_INFO_TITANIUM', count],
  LTVInApp: ['arpu_iap', real],
  RealityDailyLogin: ['PREF_REALITY_DAILY_LOGIN', count],
};

export default function profiles(server) {
  const { db, accounts, saves } = server;
  const survival = new Leaderboard(server, 'survival');
  const versus = new Ladder(server);
  db.define(
    'reports',
    `CREATE TABLE reports (
      reported TEXT NOT NULL REFERENCES accounts, announcer TEXT NOT NULL REFERENCES accounts, reason TEXT NOT NULL,
      time INTEGER NOT NULL, PRIMARY KEY (reported, announcer))`,
  );

  function need(id) {
    const player = accounts.find(id);
    if (!player) throw new Refusal('no such player');
    return player;
  }

  const fromSave = (id, fields) =>
    Object.fromEntries(Object.entries(fields).map(([name, [key, read]]) => [name, read(saves.value(id, key))]));

  function skinsOf(id, vehicles) {
    const rows = parsed(vehicles);
    const kinds = Array.isArray(rows) ? rows.slice(0, MOST_VEHICLES).map((row) => written(row?.[1])) : [];
    const skins = kinds.map((kind) => [kind, parsed(written(saves.value(id, `TANK_SKIN_${kind}`)).slice(0, 500))]);
    return written(JSON.stringify(Object.fromEntries(skins)));
  }

  server.answer('GET_OTHER_USER_INFO', { UserID: playerId }, (asker, { UserID }) => {
    const DisplayName = nameOf(server, need(UserID));
    const shown = fromSave(UserID, FOR_ALL);
    const place = survival.placeOf(UserID);
    return {
      UserID,
      DisplayName,
      ...shown,
      VehicleSkins: skinsOf(UserID, shown.OwnedVehiclesNew),
      SurvivalRankNumber: place?.RankNumber ?? 0,
      SurvivalScore: place?.Score ?? 0,
      ...versus.summary(UserID),
      ...(asker.role !== Role.Player && { ...fromSave(UserID, FOR_TESTERS), AppVersion: versionOf(server, UserID) }),
    };
  });

  server.answer('BAN_USER', { UserID: playerId }, (player, { UserID }) => {
    if (need(UserID).role >= player.role) throw new Refusal('only a higher role may ban');
    accounts.ban(UserID);
  });

  // Of one player about another, the last report is kept.
  server.answer('REPORT_USER', { ReportedUserID: playerId, Reason: text(10_000) }, (player, { ReportedUserID, Reason }) => {
    const reason = [...Reason].slice(0, LONGEST_REASON).join('');
    db.run('REPLACE INTO reports VALUES (?, ?, ?, ?)', need(ReportedUserID).id, player.id, reason, server.now());
  });
}
