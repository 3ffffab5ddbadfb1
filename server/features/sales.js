// Tells the game of the shop's sales and events: of each the season that runs, else the next, which it waits for.
import { unixSeconds } from '../frame/calendar.js';

const product = (suffix) => `com.pembrin.varlok.zaroz_${suffix}`;

const EVENTS = {
  Config_Event_Black_Friday: 'blackFriday',
  Config_Event_Inapp: 'spending',
  Config_Event_Open_Chest: 'openChest',
};

export default function sales(server) {
  const { calendar, dictionary, remote } = server;

  function coming(name, player = undefined) {
    const { number, start, end } = calendar.coming(name, player);
    return { Season: number, startDate: unixSeconds(start), endDate: unixSeconds(end) };
  }

  // `make` gets the sale's settings, its season, and what of its `turns` is due in that season.
  function announce(key, name, make) {
    remote.set(key, () => {
      const [plan, season] = [server.settings.sales[name], coming(name)];
      return make(plan, season, plan.turns?.at(season.Season % plan.turns.length));
    });
  }

  for (const [key, name] of Object.entries(EVENTS)) {
    dictionary.set(key, (player) => {
      const { Season, startDate, endDate } = coming(name, player);
      return { IsActive: 1, Season, Version: 0, TimeStart: startDate, TimeEnd: endDate };
    });
  }

  announce('EVENT_SALE_CASH_CONFIG', 'cashSale', ({ title, packs }, { startDate, endDate }, eventCash) => {
    return { isOn: true, titleEvent: title, eventCash, startDate, endDate, packEvent: packs.map(product) };
  });

  announce('EVENT_SALE_INGREDIENT_CONFIG', 'ingredientSale', ({ title, kinds }, season, eventIngredient) => {
    const packEvent = kinds.flatMap((kind) => [1, 2, 3].map((size) => product(`${kind}_pack_${size}`)));
    return { isOn: true, titleEvent: title, eventIngredient, ...season, packEvent };
  });

  announce('CONFIG_EVENT_SALE_COIN', 'coinSale', ({ title, coins }, { Season, startDate, endDate }) => {
    const packInfo = coins.map((valueCoin, i) => ({ packID: product(`event_sale_coin_${i + 1}`), valueCoin }));
    return { IsOn: true, Title: title, Season, StartDate: startDate, EndDate: endDate, packInfo };
  });

  announce('CONFIG_EVENT_SALE_UPGRADE', 'upgradeSale', (plan, season, turn) => ({ isOn: true, ...season, ...turn }));
}
