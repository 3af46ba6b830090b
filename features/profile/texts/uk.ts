export default {
  components: { mainToolsMenu: { menuItemLabel: { profile: "Профіль", exitApp: "Вийти" } } },
  modals: {
    changePassword: {
      form: {
        inputLabel: { password: "Пароль", confirm: "Пароль ще раз" },
        validation: {
          password: { required: "Введіть пароль" },
          confirm: { required: "Введіть пароль ще раз", match: "Паролі не збігаються" },
        },
      },
    },
  },
  module: {
    notification: {
      update: { title: "Оновлено", message: "Дані профілю оновлено" },
      error: { title: "Помилка" },
      validation: { title: "Перевірте введені дані" },
    },
  },
  helmet: "Профіль",
};
