export default {
  components: {
    actionMenu: { title: { edit: "Редагувати", copy: "Копіювати", delete: "Видалити" } },
    forms: {
      validation: {
        name: {
          required: "Введіть назву посади",
          max: "Назва посади не може бути довшою за 190 символів",
        },
        note: { max: "Нотатка не може бути довшою за 5000 символів" },
      },
    },
    form: {
      sectionTitle: { mainInfo: "Основна інформація", note: "Нотатки" },
      fieldLabel: { name: "Назва" },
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
      title: { addPosition: "Нова посада" },
      buttons: { backToPositions: "Назад до посад" },
    },
    list: {
      pageTitle: { positions: "Посади" },
      sorting: { name: "Назва", createdAt: "Дата створення", updatedAt: "Дата оновлення" },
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
      create: { title: "Створено", message: "Посаду «{{message}}» створено" },
      update: { title: "Оновлено", message: "Посаду «{{message}}» оновлено" },
      delete: { title: "Видалено", message: "Посаду «{{message}}» видалено" },
      validation: { title: "Перевірте введені дані" },
      error: { title: "Помилка" },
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
