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
      update: { message: "Дані профілю оновлено" },
      createIntegration: { title: "Створено", message: "Токен інтеграції {{message}} створено" },
      updateIntegration: { title: "Оновлено", message: "Токен інтеграції {{message}} оновлено" },
      deleteIntegration: { title: "Видалено", message: "Інтеграцію {{message}} видалено" },
      validation: { title: "Перевірте введені дані" },
    },
  },
  helmet: "Профіль",
};
