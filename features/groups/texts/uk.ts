/**
 * Ukrainian texts of the groups section, under the same keys as the English and Russian ones. A
 * key added to one language has to be added here too, also when no component spells it out:
 * "pages.info.sectionTitle.heads" and "pages.heads.tooltip.reloadList", for example, are completed
 * from the role. Placeholders such as {{name}}, {{group}} and {{message}} are not to be
 * translated, because they are matched with the values by name. Quotation marks around them keep
 * an inserted name uninflected, and counts after a colon, as in "Керівників: 2", avoid plural
 * forms.
 */
export default {
  components: {
    actionMenu: { title: { add: "Додати", addHead: "Додати керівника", addMember: "Додати учасника" } },
    viewBox: { title: "Групи" },
    multiSelectField: { label: "Групи", placeholder: "Виберіть групи" },
    form: {
      sectionTitle: { description: "Опис", posts: "Стрічка новин" },
      fieldLabel: { allowReactions: "Дозволити реакції", allowComments: "Дозволити коментарі" },
      tooltip: { enablePosts: "Увімкнути стрічку новин", disablePosts: "Вимкнути стрічку новин" },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву групи", max: "Назва групи не може бути довшою за 190 символів" },
        description: { max: "Опис не може бути довшим за 5000 символів" },
      },
    },
    memberList: {
      infoText: { noHeads: "Керівників немає", noMembers: "Учасників немає" },
      info: { goBackButtonTitle: "Назад до групи" },
      buttons: { showFullList: "Показати весь список" },
    },
    posts: {
      title: "Стрічка новин",
      tooltip: { search: "Пошук", addPost: "Додати публікацію" },
      placeholder: { search: "Пошук" },
      buttons: { close: "Закрити" },
      infoPlug: { notFound: "Нічого не знайдено" },
    },
  },
  pages: {
    list: {
      pageTitle: { groups: "Групи" },
      columnTitle: { name: "Назва", membersCount: "Керівники/Учасники" },
      card: { usersCount: "Керівників: {{heads}}. Учасників: {{members}}." },
      tooltip: { reloadList: "Оновити список груп", addGroup: "Додати групу" },
      inputPlaceholder: { search: "Пошук груп" },
    },
    info: {
      goBackButtonTitle: "Назад до груп",
      sectionTitle: { description: "Опис", heads: "Керівники", members: "Учасники" },
      infoText: { noDescription: "Опису немає" },
    },
    create: { title: { addGroup: "Додати групу" }, buttons: { backToGroups: "Назад до груп", backTo: "Назад до «{{group}}»" } },
    edit: { title: { editPost: "Редагувати публікацію" } },
    members: {
      pageTitle: "Учасники групи",
      goBack: "Назад до «{{name}}»",
      tooltip: { reloadList: "Оновити список учасників групи", addUser: "Додати співробітника" },
      actionMenuItem: { delete: "Видалити" },
      confirmDelete: "Вилучити «{{name}}» із групи?",
    },
    heads: { pageTitle: "Керівники групи", tooltip: { reloadList: "Оновити список керівників групи" } },
  },
  module: {
    notification: {
      create: { message: "Групу «{{message}}» створено" },
      update: { message: "Групу «{{message}}» оновлено" },
      delete: { message: "Групу «{{message}}» видалено" },
    },
  },
  notices: {
    title: "Групи",
    post: {
      title: "Група: {{groupName}}",
      message: "Нова публікація",
      wish: "Нова публікація",
      about: "Отримувати сповіщення про нові публікації в групах",
    },
  },
  navMenu: { groups: "Групи" },
  rolesBlock: {
    title: "Групи",
    primary: {
      groups: {
        module: { read: "Групи: перегляд", write: "Групи: створення, редагування, видалення" },
        information: { assign: "Групи: зміна учасників" },
        posts: { manage: "Групи: керування публікаціями" },
      },
    },
    secondary: {
      groups: {
        module: {
          read: "Доступ до сторінки «Групи» та інформації про групи.",
          write: "Можливість створювати, редагувати та видаляти групи.",
        },
        information: { assign: "Можливість змінювати учасників груп та їхні ролі." },
        posts: { manage: "Можливість створювати та видаляти публікації в усіх групах." },
      },
    },
  },
  helmet: "Групи",
};
