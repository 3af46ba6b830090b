/**
 * Supplies the Russian strings for job levels as one tree of nested keys, from field labels and
 * page titles to notifications and the wording of role permissions. A string is found by its path,
 * such as pages.list.pageTitle.levels, so renaming or moving a key breaks the lookups that use it.
 * The {{message}} slots in the notifications are filled in when the text is shown and have to stay
 * spelled as they are. The limit of 190 characters is plain text here, so changing it alters no
 * check.
 */
export default {
  components: {
    multiSelectField: { label: "Уровни должностей", placeholder: "Выберите уровни должностей" },
    singleSelectField: {
      label: "Уровень должности",
      dialogTitle: "Выберите уровень должности",
      placeholder: "Выберите уровень должности",
    },
    forms: {
      validation: {
        name: {
          required: "Введите название уровня должности",
          max: "Название уровня должности не может быть длиннее 190 символов",
        },
      },
    },
  },
  pages: {
    create: {
      title: { addLevel: "Добавить уровень должности" },
      buttons: { backToLevels: "Назад к уровням должностей" },
    },
    list: {
      pageTitle: { levels: "Уровни должностей" },
      tooltip: {
        reloadList: "Обновить список уровней должностей",
        addLevel: "Добавить уровень должности",
      },
      inputPlaceholder: { search: "Поиск уровней должностей" },
    },
  },
  module: {
    notification: {
      create: { message: "Уровень должности «{{message}}» создан" },
      update: { message: "Уровень должности «{{message}}» обновлен" },
      delete: { message: "Уровень должности «{{message}}» удален" },
    },
  },
  navMenu: { levels: "Уровни должностей" },
  rolesBlock: {
    title: "Уровни должностей",
    primary: {
      levels: {
        module: {
          read: "Уровни должностей: просмотр",
          write: "Уровни должностей: создание, редактирование, удаление",
        },
      },
    },
    secondary: {
      levels: {
        module: {
          read: "Доступ к странице «Уровни должностей» и информации об уровнях должностей.",
          write: "Возможность создавать, редактировать и удалять уровни должностей.",
        },
      },
    },
  },
  helmet: "Уровни должностей",
};
