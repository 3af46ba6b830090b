/**
 * Holds the Ukrainian texts of the drafts feature under the same keys as the English and Russian
 * files. The tooltips "create", "edit" and "copy" name what the draft was begun for, and the list
 * page also uses them as the accessible label of the mode icon, so each has to make sense without
 * the picture. The text at "pages.list.returnToTitle" is reached through a key that the list page
 * passes along in the router state, so a search for a direct translation call will not find its
 * use. The subheaders are plural or collective nouns, as each stands above a group of drafts.
 */
export default {
  navMenu: {
    drafts: "Чернетки",
  },
  helmet: "Чернетки",
  notification: {
    full: {
      title: "Чернетку збережено лише тимчасово",
      message: "У браузері більше немає місця для чернеток. Ваша зникне, коли ви закриєте або оновите сторінку.",
    },
    left: {
      title: "Чернетку не збережено",
      message: "Ви вийшли в іншій вкладці, тож тут нічого не можна зберегти. Скопіюйте потрібне й оновіть сторінку.",
    },
  },
  components: {
    saveButton: {
      buttonLabel: {
        saveDraft: "Зберегти чернетку",
      },
      tooltip: {
        saveValuesToDraft: "Зберегти значення форми в чернетку",
      },
    },
    indicator: {
      tooltip: {
        removeDraft: "Документ завантажено з чернеток. Натисніть, щоб видалити чернетку й побачити початкові дані.",
      },
    },
  },
  pages: {
    list: {
      pageTitle: {
        drafts: "Чернетки",
      },
      inputPlaceholder: {
        search: "Пошук чернеток",
      },
      actionsMenuItem: {
        edit: "Редагувати",
        delete: "Видалити",
      },
      returnToTitle: "Назад до чернеток",
      tooltip: {
        create: "Створення запису",
        edit: "Редагування наявного запису",
        copy: "Створення запису з копії",
      },
      subheader: {
        users: "Співробітники",
        candidates: "Кандидати",
        vacancies: "Вакансії",
        steps: "Етапи найму",
        knowledge: "База знань",
        platforms: "Платформи",
        groups: "Групи",
        positions: "Посади",
        levels: "Рівні посад",
        holidays: "Календарі свят",
        timetables: "Робочі графіки",
        locations: "Офіси",
        departments: "Відділи",
        genders: "Стать",
        employments: "Типи зайнятості",
        "leave/policies": "Політики",
        "leave/types": "Типи",
        leave: "Заявки",
        processes: "Процеси",
        forms: "Опитування",
        "forms/evaluations": "Оцінювання",
        tests: "Тести",
        "tests/questions": "Запитання для тестів",
        "tests/question-collections": "Колекції запитань",
        inventory: "Інвентар",
        "inventory/types": "Типи інвентарю",
        tags: "Теги",
        fields: "Додаткові поля",
        skills: "Навички",
        templates: "Шаблони повідомлень",
        roles: "Ролі",
        "events-types": "Типи подій",
        "analytics/reports": "Звіти",
        "analytics/schemas": "Схеми",
        posts: "Стрічка новин",
        "dashboard/panel": "Панель",
        surveys: "Опитування",
        quizzes: "Тести",
        "quizzes/questions": "Запитання для тестів",
        "analytics/views": "Подання",
        dismissals: "Причини звільнення",
      },
    },
  },
};
