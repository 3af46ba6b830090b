/*
 * Assembles the English texts of the vacancies feature into one tree, which the settings panes
 * address with keys such as `vacancies:components.careerSettings`. Longer groups come from the
 * modules under `./en/`, and short ones are written in place. The position of a group in this tree
 * decides its translation key, so moving one breaks the lookups that use the old path.
 */
import { career, notices, publicSite } from "./en/career.ts";
import { form, stepsField, validation } from "./en/form.ts";
import { actionMenu, filters, list, pickers } from "./en/list.ts";
import { boxes, platforms, preview } from "./en/view.ts";

/**
 * `boxes`, `pickers` and `career` are spread, so their top-level names become direct children of
 * `components`: `boxes.deleted` is found at `components.deleted`. If two of them shared a name,
 * the later spread would silently win. `validation` sits one level deeper, under `forms`. The key
 * `backToVacancies` occurs under both `create` and `edit` but leads to the list in one and to the
 * single vacancy in the other.
 */
export default {
  constants: {
    status: { open: "Open", close: "Closed", archive: "Archived" },
    experience: {
      noExp: "No experience",
      "6mon": "6 months",
      "1year": "1 year",
      "1_5year": "1.5 years",
      "2year": "2 years",
      "3year": "3 years",
      "4year": "4 years",
      "5year": "5 years",
    },
  },
  components: { ...boxes, ...pickers, ...career, actionMenu, filters, form, forms: { validation }, stepsField },
  pages: {
    list,
    create: { title: { addVacancy: "Add vacancy" }, buttons: { backToVacancies: "Back to vacancies" } },
    edit: { buttons: { backToVacancies: "Back to vacancy" } },
    info: { goBackButtonTitle: "Back to vacancies" },
    platforms,
    preview,
    public: publicSite,
    tab: { career: { main: "Career", general: "General", notifications: "Notifications" } },
  },
  module: {
    notification: {
      create: { message: "The vacancy '{{message}}' is successfully created" },
      update: { message: "The vacancy '{{message}}' is successfully updated" },
      delete: { message: "The vacancy '{{message}}' is successfully deleted" },
    },
  },
  notices,
  widgets: { count: { name: "Vacancies: number", about: "By default, displays the number of open vacancies" } },
  navMenu: { vacancies: "Vacancies" },
  rolesBlock: {
    title: "Vacancies",
    primary: {
      vacancies: {
        module: { read: "Vacancies, view", write: "Vacancies, create/edit/delete" },
        comments: {
          read: "Vacancies, view comments",
          write: "Vacancies, write, edit, delete your own comments",
          other: { delete: "Vacancies, delete others comments" },
        },
        publications: { publish: "Vacancy, manage publications" },
      },
    },
    secondary: {
      vacancies: {
        module: {
          read: "Access to the Vacancies page and information about vacancies.",
          write: "Ability to create, edit, and delete vacancies.",
        },
        comments: {
          read: "Ability to view comments on vacancies",
          write: "Ability to write, edit, delete your own comments on vacancies",
          other: { delete: "Ability to delete comments of others on vacancies" },
        },
        publications: { publish: "Ability to publish vacancies and configure publications" },
      },
    },
  },
  helmet: "Vacancies",
};
