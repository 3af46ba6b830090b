/**
 * Ukrainian texts of the timetables section, chosen when the feature imports the file named after
 * the language "uk". Paths are shared by all languages and only the values differ, so the
 * components need no knowledge of the language. The days are labels of the inputs under
 * `fieldLabel` and appear again in the validation messages, so a changed spelling has to be made
 * in both places. Names such as "П’ятниця" contain a typographic apostrophe, which needs no
 * escaping in the string. i18next replaces `{{message}}` in the notifications, so its name has to
 * stay as it is.
 */
export default {
  components: {
    singleSelectField: {
      label: "Робочий графік",
      dialogTitle: "Робочий графік",
      placeholder: "Виберіть робочий графік",
    },
    form: {
      fieldLabel: {
        monday: "Понеділок",
        tuesday: "Вівторок",
        wednesday: "Середа",
        thursday: "Четвер",
        friday: "П’ятниця",
        saturday: "Субота",
        sunday: "Неділя",
      },
      alert: { weekDays: "Вкажіть кількість робочих годин у відповідні дні." },
    },
    forms: {
      validation: {
        monday: {
          required: "Понеділок: вкажіть години",
          invalid: "Понеділок: вкажіть години з точністю до половини",
        },
        tuesday: {
          required: "Вівторок: вкажіть години",
          invalid: "Вівторок: вкажіть години з точністю до половини",
        },
        wednesday: { required: "Середа: вкажіть години", invalid: "Середа: вкажіть години з точністю до половини" },
        thursday: { required: "Четвер: вкажіть години", invalid: "Четвер: вкажіть години з точністю до половини" },
        friday: { required: "П’ятниця: вкажіть години", invalid: "П’ятниця: вкажіть години з точністю до половини" },
        saturday: { required: "Субота: вкажіть години", invalid: "Субота: вкажіть години з точністю до половини" },
        sunday: { required: "Неділя: вкажіть години", invalid: "Неділя: вкажіть години з точністю до половини" },
      },
    },
  },
  pages: {
    create: {
      title: { addTimetable: "Додати робочий графік" },
      buttons: { backToTimetables: "Назад до робочих графіків" },
    },
    list: {
      pageTitle: { timetables: "Робочі графіки" },
      tooltip: {
        reloadList: "Оновити список робочих графіків",
        addTimetable: "Додати робочий графік",
        calculation: "Кількість робочих годин на тиждень",
      },
      inputPlaceholder: { search: "Пошук робочих графіків" },
    },
  },
  module: {
    notification: {
      create: { message: "Робочий графік «{{message}}» створено" },
      update: { message: "Робочий графік «{{message}}» оновлено" },
      delete: { message: "Робочий графік «{{message}}» видалено" },
    },
  },
  navMenu: { timetables: "Робочі графіки" },
  rolesBlock: {
    title: "Робочі графіки",
    primary: {
      timetables: {
        module: { read: "Робочі графіки: перегляд", write: "Робочі графіки: створення, редагування, видалення" },
      },
    },
    secondary: {
      timetables: {
        module: {
          read: "Доступ до сторінки «Робочі графіки» та інформації про робочі графіки.",
          write: "Можливість створювати, редагувати й видаляти робочі графіки.",
        },
      },
    },
  },
  helmet: "Робочі графіки",
};
