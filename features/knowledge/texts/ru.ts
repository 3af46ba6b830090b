/**
 * Holds the Russian texts under the same keys as the other languages. The keys below
 * `rolesBlock.primary` follow the dots of a permission, so `knowledge.module.create` is found at
 * `primary.knowledge.module.create`, and the same path below `secondary` holds the longer
 * explanation. Statuses and visibility are feminine to agree with «статья», so these labels do not
 * suit a noun of another gender. The limits of 190 and 65000 characters are plain wording here and
 * do not follow the validation: when a limit changes, the message has to be edited in each
 * language.
 */
export default {
  components: {
    actionMenu: {
      title: { access: "Доступ" },
    },
    form: {
      fieldLabel: { isPublic: "Публичная", status: "Статус", parent: "Родительская статья", text: "Текст" },
      status: { active: "Активна", archived: "В архиве" },
    },
    forms: {
      validation: {
        name: { required: "Введите название статьи", max: "Название статьи не может быть длиннее 190 символов" },
        text: { max: "Текст не может быть длиннее 65000 символов вместе с форматированием" },
      },
    },
    singleSelectField: { label: "Статья", placeholder: "Выберите статью", dialogTitle: "Статья" },
    mainInfoBox: { childArticles: "Вложенные статьи", root: "Содержание" },
    tree: {
      public: "Публичная",
      private: "Приватная",
      archived: "В архиве",
    },
    accessEntitiesField: {
      type: { user: "Сотрудники", department: "Отделы", position: "Должности", group: "Группы" },
      tooltip: { delete: "Удалить" },
    },
    accessList: { label: "Доступ", view: "Просмотр", edit: "Редактирование", full: "Полный доступ", close: "Закрыто" },
  },
  pages: {
    list: {
      pageTitle: { knowledge: "База знаний" },
      tooltip: {
        reloadList: "Обновить список",
        addKnowledgeArticle: "Добавить статью",
        onlyNameSearch: "Поиск только по названиям статей",
        allSearch: "Поиск по названиям и текстам статей",
      },
      textField: { placeholder: { search: "Поиск" } },
      empty: { title: "Статей нет" },
    },
    create: { title: { addKnowledgeArticle: "Добавить статью" }, buttons: { backToKnowledge: "Назад к базе знаний" } },
    edit: { buttons: { backToKnowledge: "Назад к статье" } },
  },
  modals: { getAccess: { title: "Доступ к статье", buttons: { submit: "Сохранить" } } },
  module: {
    notification: {
      create: { message: "Статья «{{message}}» создана" },
      update: { message: "Статья «{{message}}» обновлена" },
      delete: { message: "Статья «{{message}}» удалена" },
    },
  },
  rolesBlock: {
    title: "База знаний",
    primary: {
      knowledge: {
        module: {
          public: { read: "База знаний: просмотр публичных статей" },
          create: "База знаний: создание статей",
          private: { read: "База знаний: просмотр приватных статей" },
          fullAccess: "База знаний: полный доступ",
        },
      },
    },
    secondary: {
      knowledge: {
        module: {
          public: { read: "Доступ к базе знаний и всем публичным статьям" },
          create: "Возможность создавать статьи в базе знаний",
          private: { read: "Доступ к базе знаний и всем приватным статьям" },
          fullAccess: "Возможность создавать, редактировать и удалять все статьи базы знаний",
        },
      },
    },
  },
  navMenu: { knowledge: "База знаний" },
  helmet: "База знаний",
};
