/**
 * Holds the Ukrainian wording for the role form, its confirmation dialogs, the pickers, pages and
 * notifications. Texts are looked up by their path, so the keys have to keep the same names and
 * nesting as in the other languages, while the values can be worded freely. The placeholders
 * {{permissions}} and {{message}} may move within a sentence, but their names must stay. The name
 * message contains the number 190 as plain text and does not follow a limit that is changed
 * elsewhere. Descriptions in confirmModal have no full stop, because the dialog puts a colon after
 * them when it lists permissions.
 */
export default {
  components: {
    form: {
      fieldLabel: {
        permissions: "Дозволи",
        superUser: "Суперкористувач (повний доступ до всіх модулів)",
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
        isSuperUser: "Доступно лише суперкористувачам",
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
    },
    forms: {
      validation: {
        name: { required: "Введіть назву ролі", max: "Назва ролі не може бути довшою за 190 символів" },
        permissions: { minLength: "Виберіть хоча б один дозвіл" },
      },
    },
    multiSelectField: { label: "Ролі", placeholder: "Виберіть ролі" },
    singleSelectField: { label: "Роль", dialogTitle: "Роль", placeholder: "Виберіть роль" },
  },
  pages: {
    create: { title: { addRole: "Додати роль" }, buttons: { backToRoles: "Назад до ролей" } },
    list: {
      pageTitle: { roles: "Ролі" },
      tooltip: { reloadList: "Оновити список ролей", addRole: "Додати роль" },
      inputPlaceholder: { search: "Пошук ролей" },
    },
  },
  module: {
    notification: {
      create: { message: "Роль «{{message}}» створено" },
      update: { message: "Роль «{{message}}» оновлено" },
      delete: { message: "Роль «{{message}}» видалено" },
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
