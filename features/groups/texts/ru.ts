/**
 * Russian texts of the groups section. Keys and placeholders must stay the same as in the English
 * ones, since components look them up by path and pass values by name; only the wording and the
 * order of words are free. Inserted names stand in quotation marks, so they can stay in their
 * basic form where the grammar would ask for another case, as in `goBack`. Counts follow a colon,
 * as in `usersCount`, so no plural forms are needed for 1, 2 or 5 people. The limit of 190
 * characters for a name equals the English "less 191".
 */
export default {
  components: {
    actionMenu: { title: { add: "Добавить", addHead: "Добавить руководителя", addMember: "Добавить участника" } },
    viewBox: { title: "Группы" },
    multiSelectField: { label: "Группы", placeholder: "Выберите группы" },
    form: {
      sectionTitle: { description: "Описание", posts: "Лента новостей" },
      fieldLabel: { allowReactions: "Разрешить реакции", allowComments: "Разрешить комментарии" },
      tooltip: { enablePosts: "Включить ленту новостей", disablePosts: "Отключить ленту новостей" },
    },
    forms: {
      validation: {
        name: { required: "Введите название группы", max: "Название группы не может быть длиннее 190 символов" },
        description: { max: "Описание не может быть длиннее 5000 символов" },
      },
    },
    memberList: {
      infoText: { noHeads: "Руководителей нет", noMembers: "Участников нет" },
      info: { goBackButtonTitle: "Назад к группе" },
      buttons: { showFullList: "Показать весь список" },
    },
    posts: {
      title: "Лента новостей",
      tooltip: { search: "Поиск", addPost: "Добавить публикацию" },
      placeholder: { search: "Поиск" },
      buttons: { close: "Закрыть" },
      infoPlug: { notFound: "Ничего не найдено" },
    },
  },
  pages: {
    list: {
      pageTitle: { groups: "Группы" },
      columnTitle: { name: "Название", membersCount: "Руководители/Участники" },
      card: { usersCount: "Руководителей: {{heads}}. Участников: {{members}}." },
      tooltip: { reloadList: "Обновить список групп", addGroup: "Добавить группу" },
      inputPlaceholder: { search: "Поиск групп" },
    },
    info: {
      goBackButtonTitle: "Назад к группам",
      sectionTitle: { description: "Описание", heads: "Руководители", members: "Участники" },
      infoText: { noDescription: "Описания нет" },
    },
    create: { title: { addGroup: "Добавить группу" }, buttons: { backToGroups: "Назад к группам", backTo: "Назад к «{{group}}»" } },
    edit: { title: { editPost: "Редактировать публикацию" } },
    members: {
      pageTitle: "Участники группы",
      goBack: "Назад к «{{name}}»",
      tooltip: { reloadList: "Обновить список участников группы", addUser: "Добавить сотрудника" },
      actionMenuItem: { delete: "Удалить" },
      confirmDelete: "Исключить «{{name}}» из группы?",
    },
    heads: { pageTitle: "Руководители группы", tooltip: { reloadList: "Обновить список руководителей группы" } },
  },
  module: {
    notification: {
      create: { message: "Группа «{{message}}» создана" },
      update: { message: "Группа «{{message}}» обновлена" },
      delete: { message: "Группа «{{message}}» удалена" },
    },
  },
  notices: {
    title: "Группы",
    post: {
      title: "Группа: {{groupName}}",
      message: "Новая публикация",
      wish: "Новая публикация",
      about: "Получать уведомления о новых публикациях в группах",
    },
  },
  navMenu: { groups: "Группы" },
  rolesBlock: {
    title: "Группы",
    primary: {
      groups: {
        module: { read: "Группы: просмотр", write: "Группы: создание, редактирование, удаление" },
        information: { assign: "Группы: изменение участников" },
        posts: { manage: "Группы: управление публикациями" },
      },
    },
    secondary: {
      groups: {
        module: {
          read: "Доступ к странице «Группы» и информации о группах.",
          write: "Возможность создавать, редактировать и удалять группы.",
        },
        information: { assign: "Возможность изменять участников групп и их роли." },
        posts: { manage: "Возможность создавать и удалять публикации во всех группах." },
      },
    },
  },
  helmet: "Группы",
};
