/**
 * Holds the Russian texts of the drafts feature under the same keys as the English file. The
 * subheader keys are section paths and must stay untranslated, with their slashes and hyphens,
 * because the list page puts them into the translation key as they are. Several headings say more
 * than the English ones: "levels" reads as levels of positions and "steps" as stages of hiring,
 * which helps where a heading stands alone above its drafts. "forms" and "surveys" share one
 * heading, as do "tests" and "quizzes", so equal texts here are separate entries and changing one
 * leaves the other as it was.
 */
export default {
  navMenu: {
    drafts: "Черновики",
  },
  helmet: "Черновики",
  notification: {
    full: {
      title: "Черновик сохранен лишь временно",
      message: "В браузере больше нет места для черновиков. Ваш исчезнет, когда вы закроете или обновите страницу.",
    },
    left: {
      title: "Черновик не сохранен",
      message: "Вы вышли в другой вкладке, поэтому здесь ничего нельзя сохранить. Скопируйте нужное и обновите страницу.",
    },
  },
  components: {
    saveButton: {
      buttonLabel: {
        saveDraft: "Сохранить черновик",
      },
      tooltip: {
        saveValuesToDraft: "Сохранить значения формы в черновик",
      },
    },
    indicator: {
      tooltip: {
        removeDraft: "Документ загружен из черновиков. Нажмите, чтобы удалить черновик и увидеть исходные данные.",
      },
    },
  },
  pages: {
    list: {
      pageTitle: {
        drafts: "Черновики",
      },
      inputPlaceholder: {
        search: "Поиск черновиков",
      },
      actionsMenuItem: {
        edit: "Редактировать",
        delete: "Удалить",
      },
      returnToTitle: "Назад к черновикам",
      tooltip: {
        create: "Создание записи",
        edit: "Редактирование существующей записи",
        copy: "Создание записи из копии",
      },
      subheader: {
        users: "Сотрудники",
        candidates: "Кандидаты",
        vacancies: "Вакансии",
        steps: "Этапы найма",
        knowledge: "База знаний",
        platforms: "Платформы",
        groups: "Группы",
        positions: "Должности",
        levels: "Уровни должностей",
        holidays: "Календари праздников",
        timetables: "Рабочие графики",
        locations: "Офисы",
        departments: "Отделы",
        genders: "Пол",
        employments: "Типы занятости",
        "leave/policies": "Политики",
        "leave/types": "Типы",
        leave: "Заявки",
        processes: "Процессы",
        forms: "Опросы",
        "forms/evaluations": "Оценивание",
        tests: "Тесты",
        "tests/questions": "Вопросы для тестов",
        "tests/question-collections": "Коллекции вопросов",
        inventory: "Инвентарь",
        "inventory/types": "Типы инвентаря",
        tags: "Теги",
        fields: "Дополнительные поля",
        skills: "Навыки",
        templates: "Шаблоны сообщений",
        roles: "Роли",
        "events-types": "Типы событий",
        "analytics/reports": "Отчеты",
        "analytics/schemas": "Схемы",
        posts: "Лента новостей",
        "dashboard/panel": "Панель",
        surveys: "Опросы",
        quizzes: "Тесты",
        "quizzes/questions": "Вопросы для тестов",
        "analytics/views": "Представления",
        dismissals: "Причины увольнения",
      },
    },
  },
};
