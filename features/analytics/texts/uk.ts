/*
 * Assembles the Ukrainian texts of the analytics feature into one tree. The larger groups come
 * from the modules in `uk/`, while the short ones, such as the notices, the menu and the role
 * descriptions, are written in place. The position in the tree is the lookup path, so moving a
 * group changes the keys of its texts.
 */
import { catalogue } from "./uk/catalogue.ts";
import { figures } from "./uk/figures.ts";
import { properties } from "./uk/properties.ts";
import { reports } from "./uk/reports.ts";
import { results } from "./uk/results.ts";
import { schemas } from "./uk/schemas.ts";

/**
 * The entries of `catalogue` are spread first, so `properties` and `reports` would replace entries
 * of the same name in it. `figures` is found under `constants.reports.properties`, apart from the
 * page texts in the top-level `reports`. In `rolesBlock`, `primary` holds the short names of the
 * rights and `secondary` their explanations, under matching paths such as
 * `analytics.reports.read`. `{{report_name}}` is filled in by i18next and must keep its spelling.
 */
export default {
  constants: { ...catalogue, properties, reports: { properties: figures } },
  components: results,
  schemas,
  reports,
  notices: {
    title: "Аналітика",
    ready: {
      title: "Звіт готовий",
      wish: "Звіт готовий",
      about: "Отримувати сповіщення, коли звіт готовий",
      on: { title: "Звіт готовий", message: "Звіт «{{report_name}}» готовий" },
    },
  },
  navMenu: { analytics: "Аналітика", reports: "Звіти", schemas: "Схеми" },
  rolesBlock: {
    title: "Аналітика",
    primary: {
      analytics: {
        reports: { read: "Аналітика: перегляд звітів", write: "Аналітика: створення й видалення звітів" },
        schemas: { read: "Аналітика: перегляд схем", write: "Аналітика: створення, редагування й видалення схем" },
      },
    },
    secondary: {
      analytics: {
        reports: {
          read: "Доступ до сторінки «Звіти» у розділі «Аналітика» і перегляд звітів.",
          write: "Можливість створювати й видаляти звіти.",
        },
        schemas: {
          read: "Доступ до сторінки «Схеми» у розділі «Аналітика» і перегляд схем.",
          write: "Можливість створювати, редагувати й видаляти схеми.",
        },
      },
    },
  },
  helmet: "Аналітика",
};
