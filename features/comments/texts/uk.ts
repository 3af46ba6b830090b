/**
 * Holds the Ukrainian texts of the comments feature, in the same key structure as the Russian
 * ones, so that one path finds the text in either language. Only the values may be translated: the
 * keys and the `{{message}}` placeholder inside the notifications have to remain unchanged.
 * `notification.validation` has a title but no message, unlike its neighbours. The maximum length
 * in `validation.text.max` is written out by hand, so it must be edited in both languages.
 */
export default {
  components: {
    sideBar: {
      title: "Коментарі",
      scrollDown: "Прокрутити вниз",
      alert: { noComments: "Коментарів ще немає" },
      tabs: { label: { comments: "Коментарі", files: "Файли" } },
    },
    filesActionMenu: {
      title: {
        view: "Інформація",
        copy: { users: "Копіювати до файлів співробітника", candidates: "Копіювати до файлів кандидата" },
        download: "Завантажити",
        goToComment: "Перейти до коментаря",
      },
    },
    form: {
      textArea: { placeholder: "Напишіть коментар", buttons: { send: "Надіслати", attach: "Прикріпити файли" } },
      validation: { text: { required: "Напишіть коментар", max: "Коментар не може бути довшим за 10 000 символів" } },
    },
    comment: {
      edited: "Змінено",
      unsaved: "Зміни не збережено",
      cancelButton: { cancel: "Скасувати" },
      deletedEmployee: "Видалений співробітник",
    },
    uploadField: { dropFiles: "Перетягніть файли сюди" },
  },
  module: {
    notification: {
      create: { title: "Коментар створено", message: "Коментар «{{message}}» створено" },
      update: { title: "Коментар змінено", message: "Коментар «{{message}}» змінено" },
      delete: { title: "Коментар видалено", message: "Коментар «{{message}}» видалено" },
      copy: { title: "Файл скопійовано", message: "«{{message}}» тепер є й серед файлів" },
      validation: { title: "Помилка" },
    },
  },
};
