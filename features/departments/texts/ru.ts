/**
 * Holds the Russian texts of the departments section under the same keys as the English file. In
 * the notifications the participle agrees with the masculine word "Отдел" and not with the
 * inserted name, so the sentence stays grammatical whatever the department is called. The
 * {{message}} placeholder is code and must stay untranslated, while the guillemets around it are
 * part of the text. Keep "Отдел" before the name when rewording these messages.
 */
export default {
  components: {
    multiSelectField: { label: "Отделы", placeholder: "Выберите отделы" },
    singleSelectField: { label: "Отдел", dialogTitle: "Выберите отдел", placeholder: "Выберите отдел" },
    form: { fieldLabel: { headUser: "Руководитель", parent: "Вышестоящий отдел" } },
  },
  pages: {
    create: {
      title: { addDepartment: "Добавить отдел" },
      buttons: { backToDepartments: "Назад к отделам" },
    },
    list: {
      pageTitle: { departments: "Отделы" },
      tooltip: {
        reloadList: "Обновить список отделов",
        addDepartment: "Добавить отдел",
        candidatesVacancies: "Сотрудники / Вакансии",
        departmentsTree: "Карта компании",
      },
      inputPlaceholder: { search: "Поиск отделов" },
      title: { returnToTitle: "Назад к отделам" },
    },
  },
  module: {
    notification: {
      create: { message: "Отдел «{{message}}» создан" },
      update: { message: "Отдел «{{message}}» обновлен" },
      delete: { message: "Отдел «{{message}}» удален" },
    },
  },
  navMenu: { departments: "Отделы" },
  rolesBlock: {
    title: "Отделы",
    primary: {
      departments: { module: { read: "Отделы: просмотр", write: "Отделы: создание, редактирование, удаление" } },
    },
    secondary: {
      departments: {
        module: {
          read: "Доступ к странице «Отделы» и информации об отделах.",
          write: "Возможность создавать, редактировать и удалять отделы.",
        },
      },
    },
  },
  helmet: "Отделы",
};
