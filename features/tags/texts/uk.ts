/**
 * Ukrainian texts for tags, with the same key structure as the Russian ones, so a key that is
 * added or renamed there has to change here too. The default export is what the feature's `texts`
 * import delivers for the language `uk`. `{{message}}` stands inside the quotation marks of the
 * notifications and must keep its name. As in Russian, the name's limit of 190 characters is part
 * of the sentence and has to be edited by hand in both languages.
 */
export default {
  components: {
    multiSelectField: { label: "Теги", placeholder: "Виберіть теги" },
    singleSelectField: { label: "Тег", dialogTitle: "Виберіть тег", placeholder: "Виберіть тег" },
    tagsApplicationSelectField: {
      label: "Для кого",
      placeholder: "Виберіть, для кого",
      users: "Співробітники",
      candidates: "Кандидати",
    },
    form: { fieldLabel: { colorIndicator: "Колір" } },
    forms: {
      validation: {
        name: { required: "Введіть назву тега", max: "Назва тега не може бути довшою за 190 символів" },
        color: { required: "Виберіть колір" },
      },
    },
  },
  pages: {
    create: {
      title: { addTag: "Додати тег" },
      buttons: { backToTags: "Назад до тегів" },
    },
    list: {
      pageTitle: { tags: "Теги" },
      tooltip: { reloadList: "Оновити список тегів", addTag: "Додати тег" },
      inputPlaceholder: { search: "Пошук тегів" },
    },
  },
  module: {
    notification: {
      create: { message: "Тег «{{message}}» створено" },
      update: { message: "Тег «{{message}}» оновлено" },
      delete: { message: "Тег «{{message}}» видалено" },
    },
  },
  navMenu: { tags: "Теги" },
  rolesBlock: {
    title: "Теги",
    primary: { tags: { module: { read: "Теги: перегляд", write: "Теги: створення, редагування, видалення" } } },
    secondary: {
      tags: {
        module: {
          read: "Доступ до сторінки «Теги» та інформації про теги.",
          write: "Можливість створювати, редагувати й видаляти теги.",
        },
      },
    },
  },
  helmet: "Теги",
};
