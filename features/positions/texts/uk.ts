/**
 * Supplies the Ukrainian texts for positions. Under `rolesBlock`, `primary` holds the short titles
 * of the permissions and `secondary` their descriptions; both repeat the parts of the permission
 * name as nested keys, so `positions.module.write` leads to a text in each. `{{message}}` must be
 * kept as it is: with "Driver" the delete text reads "Посаду «Driver» видалено". The list page
 * explains its employee count with `usersCount`.
 */
export default {
  components: {
    forms: {
      validation: {
        name: {
          required: "Введіть назву посади",
          max: "Назва посади не може бути довшою за 190 символів",
        },
      },
    },
    multiSelectField: { label: "Посади", placeholder: "Виберіть посади" },
    singleSelectField: {
      label: "Посада",
      dialogTitle: "Виберіть посаду",
      placeholder: "Виберіть посаду",
    },
  },
  pages: {
    create: {
      title: { addPosition: "Додати посаду" },
      buttons: { backToPositions: "Назад до посад" },
    },
    list: {
      pageTitle: { positions: "Посади" },
      tooltip: {
        usersCount: "Кількість співробітників на цій посаді",
        reloadList: "Оновити список посад",
        addPosition: "Додати посаду",
      },
      inputPlaceholder: { search: "Пошук посад" },
    },
  },
  module: {
    notification: {
      create: { message: "Посаду «{{message}}» створено" },
      update: { message: "Посаду «{{message}}» оновлено" },
      delete: { message: "Посаду «{{message}}» видалено" },
    },
  },
  navMenu: { positions: "Посади" },
  rolesBlock: {
    title: "Посади",
    primary: {
      positions: {
        module: { read: "Посади: перегляд", write: "Посади: створення, редагування, видалення" },
      },
    },
    secondary: {
      positions: {
        module: {
          read: "Доступ до сторінки «Посади» та інформації про посади.",
          write: "Можливість створювати, редагувати й видаляти посади.",
        },
      },
    },
  },
  helmet: "Посади",
};
