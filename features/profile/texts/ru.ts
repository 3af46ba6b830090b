export default {
  components: { mainToolsMenu: { menuItemLabel: { profile: "Профиль", exitApp: "Выйти" } } },
  modals: {
    changePassword: {
      form: {
        inputLabel: { password: "Пароль", confirm: "Пароль еще раз" },
        validation: {
          password: { required: "Введите пароль" },
          confirm: { required: "Введите пароль еще раз", match: "Пароли не совпадают" },
        },
      },
    },
  },
  module: {
    notification: {
      update: { message: "Данные профиля обновлены" },
      createIntegration: { title: "Создано", message: "Токен интеграции {{message}} создан" },
      updateIntegration: { title: "Обновлено", message: "Токен интеграции {{message}} обновлен" },
      deleteIntegration: { title: "Удалено", message: "Интеграция {{message}} удалена" },
      validation: { title: "Проверьте введенные данные" },
    },
  },
  helmet: "Профиль",
};
