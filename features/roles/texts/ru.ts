/**
 * Holds the Russian wording for the role pages, pickers, dialogs and notifications. The nesting is
 * part of the contract with the code: the pickers are given "roles:components" as the root of
 * their texts, and the confirmation dialogs append "check", "uncheck" or "recruiter" to a fixed
 * path. Translate the values but keep the keys and the names in double braces, since {{message}}
 * and {{permissions}} are replaced at runtime. The limit of 190 characters is written into the
 * message for the name, not passed in, so a different limit needs a new text. Confirmation
 * descriptions end without punctuation, as a colon may follow.
 */
export default {
  components: {
    form: {
      fieldLabel: {
        permissions: "Разрешения",
        superUser: "Суперпользователь (полный доступ ко всем модулям)",
        recruiter: "Рекрутер (доступ к разрешениям рекрутеров)",
      },
      placeholder: { selectPermissions: "Выберите разрешения" },
      search: { placeholder: "Поиск разрешений" },
      noPermissionsFound: "Разрешения не найдены",
      informText: { noPermissions: "У роли должно быть хотя бы одно разрешение" },
      permission: { dependencies: "Зависит от: {{permissions}}" },
      tooltip: {
        recruiter: "Эта роль платная",
        isRecruiter: "Доступно только рекрутерам",
        isSuperUser: "Доступно только суперпользователям",
      },
      confirmModal: {
        check: {
          title: "Вы уверены?",
          description: "Вместе с этим разрешением автоматически включатся связанные с ним разрешения",
        },
        uncheck: {
          title: "Вы уверены?",
          description: "Вместе с этим разрешением автоматически выключатся связанные с ним разрешения",
        },
        recruiter: {
          title: "Вы уверены?",
          description: "Если роль больше не будет ролью рекрутера, разрешения рекрутеров автоматически выключатся",
        },
      },
    },
    forms: {
      validation: {
        name: { required: "Введите название роли", max: "Название роли не может быть длиннее 190 символов" },
        permissions: { minLength: "Выберите хотя бы одно разрешение" },
      },
    },
    multiSelectField: { label: "Роли", placeholder: "Выберите роли" },
    singleSelectField: { label: "Роль", dialogTitle: "Роль", placeholder: "Выберите роль" },
  },
  pages: {
    create: { title: { addRole: "Добавить роль" }, buttons: { backToRoles: "Назад к ролям" } },
    list: {
      pageTitle: { roles: "Роли" },
      tooltip: { reloadList: "Обновить список ролей", addRole: "Добавить роль" },
      inputPlaceholder: { search: "Поиск ролей" },
    },
  },
  module: {
    notification: {
      create: { message: "Роль «{{message}}» создана" },
      update: { message: "Роль «{{message}}» обновлена" },
      delete: { message: "Роль «{{message}}» удалена" },
    },
  },
  navMenu: { roles: "Роли" },
  rolesBlock: {
    title: "Роли",
    primary: { roles: { module: { read: "Роли: просмотр", write: "Роли: создание, редактирование, удаление" } } },
    secondary: {
      roles: {
        module: {
          read: "Доступ к странице «Роли» и информации о ролях.",
          write: "Возможность создавать, редактировать и удалять роли.",
        },
      },
    },
  },
  helmet: "Роли",
};
