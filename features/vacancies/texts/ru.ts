/*
 * Builds the Russian counterpart of the English text tree, with the same branches and key names,
 * so that one translation key works in both languages. Groups from the modules under `./ru/` are
 * combined with short texts written here. A key added, renamed or moved in one language needs the
 * same change in the others, while the wording may differ freely.
 */
import { career, notices, publicSite } from "./ru/career.ts";
import { form, stepsField, validation } from "./ru/form.ts";
import { actionMenu, filters, list, pickers } from "./ru/list.ts";
import { boxes, platforms, preview } from "./ru/view.ts";

/**
 * The experience texts are complete phrases, not a number joined to a plural form, so each already
 * carries the right ending: "1 год", "2 года", "5 лет". The key `1_5year` stands beside "1,5
 * года", with the decimal comma used in Russian. In the notifications the word "Вакансия" comes
 * before the quoted `{{message}}`, so the verb agrees with that word whatever the vacancy is
 * called.
 */
export default {
  constants: {
    status: { open: "Открыта", close: "Закрыта", archive: "В архиве" },
    experience: {
      noExp: "Без опыта",
      "6mon": "6 месяцев",
      "1year": "1 год",
      "1_5year": "1,5 года",
      "2year": "2 года",
      "3year": "3 года",
      "4year": "4 года",
      "5year": "5 лет",
    },
  },
  components: { ...boxes, ...pickers, ...career, actionMenu, filters, form, forms: { validation }, stepsField },
  pages: {
    list,
    create: { title: { addVacancy: "Добавить вакансию" }, buttons: { backToVacancies: "Назад к вакансиям" } },
    edit: { buttons: { backToVacancies: "Назад к вакансии" } },
    info: { goBackButtonTitle: "Назад к вакансиям" },
    platforms,
    preview,
    public: publicSite,
    tab: { career: { main: "Карьера", general: "Общее", notifications: "Уведомления" } },
  },
  module: {
    notification: {
      create: { message: "Вакансия «{{message}}» создана" },
      update: { message: "Вакансия «{{message}}» обновлена" },
      delete: { message: "Вакансия «{{message}}» удалена" },
    },
  },
  notices,
  widgets: { count: { name: "Вакансии: количество", about: "Если ничего не выбрано, показывает количество открытых вакансий" } },
  navMenu: { vacancies: "Вакансии" },
  rolesBlock: {
    title: "Вакансии",
    primary: {
      vacancies: {
        module: { read: "Вакансии: просмотр", write: "Вакансии: создание, редактирование, удаление" },
        comments: {
          read: "Вакансии: просмотр комментариев",
          write: "Вакансии: создание, редактирование, удаление своих комментариев",
          other: { delete: "Вакансии: удаление чужих комментариев" },
        },
        publications: { publish: "Вакансии: управление публикациями" },
      },
    },
    secondary: {
      vacancies: {
        module: {
          read: "Доступ к странице «Вакансии» и информации о вакансиях.",
          write: "Возможность создавать, редактировать и удалять вакансии.",
        },
        comments: {
          read: "Возможность просматривать комментарии к вакансиям.",
          write: "Возможность писать, редактировать и удалять свои комментарии к вакансиям.",
          other: { delete: "Возможность удалять чужие комментарии к вакансиям." },
        },
        publications: { publish: "Возможность публиковать вакансии и настраивать публикации." },
      },
    },
  },
  helmet: "Вакансии",
};
