/**
 * Russian texts of the timetables section, with the same keys as the English and Ukrainian ones. A
 * key added to one language is needed in the others too, since a lookup that finds nothing cannot
 * show a translated text. Validation messages start with the day and a colon, which keeps them
 * readable when WeekDaysField joins several: "Понедельник: укажите часы, Вторник: укажите часы".
 * This form also avoids making the sentence agree with the gender of the day's name. The
 * `{{message}}` placeholders stand inside the quotation marks and must not be translated.
 */
export default {
  components: {
    singleSelectField: {
      label: "Рабочий график",
      dialogTitle: "Рабочий график",
      placeholder: "Выберите рабочий график",
    },
    form: {
      fieldLabel: {
        monday: "Понедельник",
        tuesday: "Вторник",
        wednesday: "Среда",
        thursday: "Четверг",
        friday: "Пятница",
        saturday: "Суббота",
        sunday: "Воскресенье",
      },
      alert: { weekDays: "Укажите количество рабочих часов в соответствующие дни." },
    },
    forms: {
      validation: {
        monday: {
          required: "Понедельник: укажите часы",
          invalid: "Понедельник: укажите часы с точностью до половины",
        },
        tuesday: { required: "Вторник: укажите часы", invalid: "Вторник: укажите часы с точностью до половины" },
        wednesday: { required: "Среда: укажите часы", invalid: "Среда: укажите часы с точностью до половины" },
        thursday: { required: "Четверг: укажите часы", invalid: "Четверг: укажите часы с точностью до половины" },
        friday: { required: "Пятница: укажите часы", invalid: "Пятница: укажите часы с точностью до половины" },
        saturday: { required: "Суббота: укажите часы", invalid: "Суббота: укажите часы с точностью до половины" },
        sunday: {
          required: "Воскресенье: укажите часы",
          invalid: "Воскресенье: укажите часы с точностью до половины",
        },
      },
    },
  },
  pages: {
    create: {
      title: { addTimetable: "Добавить рабочий график" },
      buttons: { backToTimetables: "Назад к рабочим графикам" },
    },
    list: {
      pageTitle: { timetables: "Рабочие графики" },
      tooltip: {
        reloadList: "Обновить список рабочих графиков",
        addTimetable: "Добавить рабочий график",
        calculation: "Количество рабочих часов в неделю",
      },
      inputPlaceholder: { search: "Поиск рабочих графиков" },
    },
  },
  module: {
    notification: {
      create: { message: "Рабочий график «{{message}}» создан" },
      update: { message: "Рабочий график «{{message}}» обновлен" },
      delete: { message: "Рабочий график «{{message}}» удален" },
    },
  },
  navMenu: { timetables: "Рабочие графики" },
  rolesBlock: {
    title: "Рабочие графики",
    primary: {
      timetables: {
        module: { read: "Рабочие графики: просмотр", write: "Рабочие графики: создание, редактирование, удаление" },
      },
    },
    secondary: {
      timetables: {
        module: {
          read: "Доступ к странице «Рабочие графики» и информации о рабочих графиках.",
          write: "Возможность создавать, редактировать и удалять рабочие графики.",
        },
      },
    },
  },
  helmet: "Рабочие графики",
};
