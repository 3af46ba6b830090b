export default {
  components: {
    actionMenu: { title: { edit: "Редактировать", copy: "Копировать", delete: "Удалить" } },
    form: {
      sectionTitle: { mainInfo: "Основная информация", note: "Заметки" },
      fieldLabel: {
        name: "Название",
        permissions: "Разрешения",
        superUser: "Суперсотрудник (полный доступ ко всем модулям)",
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
        isSuperUser: "Доступно только суперсотрудникам",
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
      validation: {
        name: { required: "Введите название роли", max: "Название роли не может быть длиннее 190 символов" },
        permissions: { minLength: "Выберите хотя бы одно разрешение" },
        note: { max: "Заметка не может быть длиннее 5000 символов" },
      },
      buttonLabel: { save: "Сохранить", cancel: "Отмена" },
    },
    multiSelectField: { label: "Роли", placeholder: "Выберите роли" },
    singleSelectField: { label: "Роль", dialogTitle: "Роль", placeholder: "Выберите роль" },
  },
  pages: {
    create: { title: { addRole: "Новая роль" }, buttons: { backToRoles: "Назад к ролям" } },
    edit: { buttons: { backToRoles: "Назад к ролям" } },
    list: {
      pageTitle: { roles: "Роли" },
      sorting: { name: "Название", createdAt: "Дата создания", updatedAt: "Дата обновления" },
      actionsMenuItem: { edit: "Редактировать", delete: "Удалить" },
      tooltip: { reloadList: "Обновить список ролей", addRole: "Добавить роль", sorting: "Сортировка" },
      inputPlaceholder: { search: "Поиск ролей" },
    },
  },
  module: {
    notification: {
      create: { title: "Создано", message: "Роль «{{message}}» создана" },
      update: { title: "Обновлено", message: "Роль «{{message}}» обновлена" },
      delete: { title: "Удалено", message: "Роль «{{message}}» удалена" },
      validation: { title: "Проверьте введенные данные" },
      error: { title: "Ошибка" },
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
