/*
 * Assembles the Ukrainian texts into the tree of branches and keys that the English and Russian
 * versions also have. The larger groups are imported from `./uk/`, while statuses, experience,
 * page buttons, notifications and role descriptions are written here. Placeholders such as
 * `{{message}}` have to keep their names in translation, because i18next fills them by name.
 */
import { career, notices, publicSite } from "./uk/career.ts";
import { form, stepsField, validation } from "./uk/form.ts";
import { actionMenu, filters, list, pickers } from "./uk/list.ts";
import { boxes, platforms, preview } from "./uk/view.ts";

/**
 * The create, update and delete messages use impersonal forms such as "створено" with "Вакансію"
 * in the accusative, so nothing has to agree with the inserted name. Experience entries are fixed
 * phrases with their endings already chosen: "1 рік", "2 роки", "5 років". In `components` the
 * order of the spreads matters only if two groups share a top-level name, in which case the later
 * one replaces the earlier whole, without merging their contents.
 */
export default {
  constants: {
    status: { open: "Відкрита", close: "Закрита", archive: "В архіві" },
    experience: {
      noExp: "Без досвіду",
      "6mon": "6 місяців",
      "1year": "1 рік",
      "1_5year": "1,5 року",
      "2year": "2 роки",
      "3year": "3 роки",
      "4year": "4 роки",
      "5year": "5 років",
    },
  },
  components: { ...boxes, ...pickers, ...career, actionMenu, filters, form, forms: { validation }, stepsField },
  pages: {
    list,
    create: { title: { addVacancy: "Додати вакансію" }, buttons: { backToVacancies: "Назад до вакансій" } },
    edit: { buttons: { backToVacancies: "Назад до вакансії" } },
    info: { goBackButtonTitle: "Назад до вакансій" },
    platforms,
    preview,
    public: publicSite,
    tab: { career: { main: "Кар’єра", general: "Загальне", notifications: "Сповіщення" } },
  },
  module: {
    notification: {
      create: { message: "Вакансію «{{message}}» створено" },
      update: { message: "Вакансію «{{message}}» оновлено" },
      delete: { message: "Вакансію «{{message}}» видалено" },
    },
  },
  notices,
  widgets: { count: { name: "Вакансії: кількість", about: "Якщо нічого не вибрано, показує кількість відкритих вакансій" } },
  navMenu: { vacancies: "Вакансії" },
  rolesBlock: {
    title: "Вакансії",
    primary: {
      vacancies: {
        module: { read: "Вакансії: перегляд", write: "Вакансії: створення, редагування, видалення" },
        comments: {
          read: "Вакансії: перегляд коментарів",
          write: "Вакансії: створення, редагування, видалення своїх коментарів",
          other: { delete: "Вакансії: видалення чужих коментарів" },
        },
        publications: { publish: "Вакансії: керування публікаціями" },
      },
    },
    secondary: {
      vacancies: {
        module: {
          read: "Доступ до сторінки «Вакансії» та інформації про вакансії.",
          write: "Можливість створювати, редагувати й видаляти вакансії.",
        },
        comments: {
          read: "Можливість переглядати коментарі до вакансій.",
          write: "Можливість писати, редагувати й видаляти свої коментарі до вакансій.",
          other: { delete: "Можливість видаляти чужі коментарі до вакансій." },
        },
        publications: { publish: "Можливість публікувати вакансії та налаштовувати публікації." },
      },
    },
  },
  helmet: "Вакансії",
};
