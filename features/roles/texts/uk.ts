export default {
  components: {
    actionMenu: { title: { edit: "Редагувати", copy: "Копіювати", delete: "Видалити" } },
    form: {
      sectionTitle: { mainInfo: "Основна інформація", note: "Нотатки" },
      fieldLabel: {
        name: "Назва",
        permissions: "Дозволи",
        superUser: "Суперспівробітник (повний доступ до всіх модулів)",
        recruiter: "Рекрутер (доступ до дозволів рекрутерів)",
      },
      placeholder: { selectPermissions: "Виберіть дозволи" },
      search: { placeholder: "Пошук дозволів" },
      noPermissionsFound: "Дозволів не знайдено",
      informText: { noPermissions: "Роль повинна мати хоча б один дозвіл" },
      permission: { dependencies: "Залежить від: {{permissions}}" },
      tooltip: {
        recruiter: "Ця роль платна",
        isRecruiter: "Доступно лише рекрутерам",
        isSuperUser: "Доступно лише суперспівробітникам",
      },
      confirmModal: {
        check: {
          title: "Ви впевнені?",
          description: "Разом із цим дозволом автоматично ввімкнуться пов’язані з ним дозволи",
        },
        uncheck: {
          title: "Ви впевнені?",
          description: "Разом із цим дозволом автоматично вимкнуться пов’язані з ним дозволи",
        },
        recruiter: {
          title: "Ви впевнені?",
          description: "Якщо роль більше не буде роллю рекрутера, дозволи рекрутерів автоматично вимкнуться",
        },
      },
      validation: {
        name: { required: "Введіть назву ролі", max: "Назва ролі не може бути довшою за 190 символів" },
        permissions: { minLength: "Виберіть хоча б один дозвіл" },
        note: { max: "Нотатка не може бути довшою за 5000 символів" },
      },
      buttonLabel: { save: "Зберегти", cancel: "Скасувати" },
    },
    multiSelectField: { label: "Ролі", placeholder: "Виберіть ролі" },
    singleSelectField: { label: "Роль", dialogTitle: "Роль", placeholder: "Виберіть роль" },
  },
  pages: {
    create: { title: { addRole: "Нова роль" }, buttons: { backToRoles: "Назад до ролей" } },
    edit: { buttons: { backToRoles: "Назад до ролей" } },
    list: {
      pageTitle: { roles: "Ролі" },
      sorting: { name: "Назва", createdAt: "Дата створення", updatedAt: "Дата оновлення" },
      actionsMenuItem: { edit: "Редагувати", delete: "Видалити" },
      tooltip: { reloadList: "Оновити список ролей", addRole: "Додати роль", sorting: "Сортування" },
      inputPlaceholder: { search: "Пошук ролей" },
    },
  },
  module: {
    notification: {
      create: { title: "Створено", message: "Роль «{{message}}» створено" },
      update: { title: "Оновлено", message: "Роль «{{message}}» оновлено" },
      delete: { title: "Видалено", message: "Роль «{{message}}» видалено" },
      validation: { title: "Перевірте введені дані" },
      error: { title: "Помилка" },
    },
  },
  navMenu: { roles: "Ролі" },
  rolesBlock: {
    title: "Ролі",
    primary: { roles: { module: { read: "Ролі: перегляд", write: "Ролі: створення, редагування, видалення" } } },
    secondary: {
      roles: {
        module: {
          read: "Доступ до сторінки «Ролі» та інформації про ролі.",
          write: "Можливість створювати, редагувати й видаляти ролі.",
        },
      },
    },
  },
  helmet: "Ролі",
};
