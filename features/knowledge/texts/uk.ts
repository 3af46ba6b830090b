/**
 * Holds the Ukrainian texts under the same keys as the other languages. The notifications use an
 * impersonal form, «Статтю … створено», and put the inserted name in quotation marks, so the name
 * needs no inflection. `onlyNameSearch` and `allSearch` describe the search mode that is active
 * now, not what a click on the button would do, and a translation has to keep that sense. The
 * texts below `rolesBlock` come in pairs: a short name in `primary` and its explanation in
 * `secondary`, both under the path of the permission, so a new permission needs an entry in each.
 */
export default {
  components: {
    actionMenu: {
      title: { access: "Доступ" },
    },
    form: {
      fieldLabel: { isPublic: "Публічна", status: "Статус", parent: "Батьківська стаття", text: "Текст" },
      status: { active: "Активна", archived: "В архіві" },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву статті", max: "Назва статті не може бути довшою за 190 символів" },
        text: { max: "Текст не може бути довшим за 65000 символів разом із форматуванням" },
      },
    },
    singleSelectField: { label: "Стаття", placeholder: "Виберіть статтю", dialogTitle: "Стаття" },
    mainInfoBox: { childArticles: "Вкладені статті", root: "Зміст" },
    tree: {
      public: "Публічна",
      private: "Приватна",
      archived: "В архіві",
    },
    accessEntitiesField: {
      type: { user: "Співробітники", department: "Відділи", position: "Посади", group: "Групи" },
      tooltip: { delete: "Видалити" },
    },
    accessList: { label: "Доступ", view: "Перегляд", edit: "Редагування", full: "Повний доступ", close: "Закрито" },
  },
  pages: {
    list: {
      pageTitle: { knowledge: "База знань" },
      tooltip: {
        reloadList: "Оновити список",
        addKnowledgeArticle: "Додати статтю",
        onlyNameSearch: "Пошук лише за назвами статей",
        allSearch: "Пошук за назвами й текстами статей",
      },
      textField: { placeholder: { search: "Пошук" } },
      empty: { title: "Статей немає" },
    },
    create: { title: { addKnowledgeArticle: "Додати статтю" }, buttons: { backToKnowledge: "Назад до бази знань" } },
    edit: { buttons: { backToKnowledge: "Назад до статті" } },
  },
  modals: { getAccess: { title: "Доступ до статті", buttons: { submit: "Зберегти" } } },
  module: {
    notification: {
      create: { message: "Статтю «{{message}}» створено" },
      update: { message: "Статтю «{{message}}» оновлено" },
      delete: { message: "Статтю «{{message}}» видалено" },
    },
  },
  rolesBlock: {
    title: "База знань",
    primary: {
      knowledge: {
        module: {
          public: { read: "База знань: перегляд публічних статей" },
          create: "База знань: створення статей",
          private: { read: "База знань: перегляд приватних статей" },
          fullAccess: "База знань: повний доступ",
        },
      },
    },
    secondary: {
      knowledge: {
        module: {
          public: { read: "Доступ до бази знань і всіх публічних статей" },
          create: "Можливість створювати статті в базі знань",
          private: { read: "Доступ до бази знань і всіх приватних статей" },
          fullAccess: "Можливість створювати, редагувати й видаляти всі статті бази знань",
        },
      },
    },
  },
  navMenu: { knowledge: "База знань" },
  helmet: "База знань",
};
