/**
 * Supplies the Russian texts for positions. Keys stay the same in translation, since code looks
 * texts up by their path: `positions:navMenu.positions` gives the menu title "Должности". In the
 * notifications the verb agrees with "должность", so the inserted name needs no inflection: with
 * "Driver" the update text reads "Должность «Driver» обновлена". The limit in the `max` text is
 * written out, not passed in, so it has to be edited by hand if the limit changes.
 */
export default {
  components: {
    forms: {
      validation: {
        name: {
          required: "Введите название должности",
          max: "Название должности не может быть длиннее 190 символов",
        },
      },
    },
    multiSelectField: { label: "Должности", placeholder: "Выберите должности" },
    singleSelectField: {
      label: "Должность",
      dialogTitle: "Выберите должность",
      placeholder: "Выберите должность",
    },
  },
  pages: {
    create: {
      title: { addPosition: "Добавить должность" },
      buttons: { backToPositions: "Назад к должностям" },
    },
    list: {
      pageTitle: { positions: "Должности" },
      tooltip: {
        usersCount: "Количество сотрудников на этой должности",
        reloadList: "Обновить список должностей",
        addPosition: "Добавить должность",
      },
      inputPlaceholder: { search: "Поиск должностей" },
    },
  },
  module: {
    notification: {
      create: { message: "Должность «{{message}}» создана" },
      update: { message: "Должность «{{message}}» обновлена" },
      delete: { message: "Должность «{{message}}» удалена" },
    },
  },
  navMenu: { positions: "Должности" },
  rolesBlock: {
    title: "Должности",
    primary: {
      positions: {
        module: {
          read: "Должности: просмотр",
          write: "Должности: создание, редактирование, удаление",
        },
      },
    },
    secondary: {
      positions: {
        module: {
          read: "Доступ к странице «Должности» и информации о должностях.",
          write: "Возможность создавать, редактировать и удалять должности.",
        },
      },
    },
  },
  helmet: "Должности",
};
