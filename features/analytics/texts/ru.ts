/*
 * Assembles the Russian texts of the analytics feature in the same shape as the English tree.
 * Components ask for a key without knowing the language, so a branch that is added, moved or
 * renamed in one tree needs the same change in the other. The larger parts come from the imports,
 * and the short ones are written here.
 */
import { catalogue } from "./ru/catalogue.ts";
import { figures } from "./ru/figures.ts";
import { properties } from "./ru/properties.ts";
import { reports } from "./ru/reports.ts";
import { results } from "./ru/results.ts";
import { schemas } from "./ru/schemas.ts";

/**
 * Only the values are translated. Keys such as `wish` and `about`, and the placeholder
 * {{report_name}}, have to stay identical to the English ones, because the code refers to them by
 * name. The guillemets belong to the text and replace the English quotation marks.
 */
export default {
  constants: { ...catalogue, properties, reports: { properties: figures } },
  components: results,
  schemas,
  reports,
  notices: {
    title: "Аналитика",
    ready: {
      title: "Отчет готов",
      wish: "Отчет готов",
      about: "Получать уведомления, когда отчет готов",
      on: { title: "Отчет готов", message: "Отчет «{{report_name}}» готов" },
    },
  },
  navMenu: { analytics: "Аналитика", reports: "Отчеты", schemas: "Схемы" },
  rolesBlock: {
    title: "Аналитика",
    primary: {
      analytics: {
        reports: { read: "Аналитика: просмотр отчетов", write: "Аналитика: создание и удаление отчетов" },
        schemas: { read: "Аналитика: просмотр схем", write: "Аналитика: создание, редактирование и удаление схем" },
      },
    },
    secondary: {
      analytics: {
        reports: {
          read: "Доступ к странице «Отчеты» в разделе «Аналитика» и просмотр отчетов.",
          write: "Возможность создавать и удалять отчеты.",
        },
        schemas: {
          read: "Доступ к странице «Схемы» в разделе «Аналитика» и просмотр схем.",
          write: "Возможность создавать, редактировать и удалять схемы.",
        },
      },
    },
  },
  helmet: "Аналитика",
};
