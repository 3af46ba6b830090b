/**
 * Holds the Ukrainian texts for template pages, assigned process pages and the list of active
 * processes. Each exported group is placed in the language object by uk.ts: the two view groups go
 * under `components`, and `assigned` goes to the top level. The shared `strict` pair keeps the
 * wording of the execution order equal in both view groups, with the keys true and false matching
 * the two states of the setting.
 */
const strict = { true: "Кроки виконують лише по черзі", false: "Кроки виконують у будь-якому порядку" };

/**
 * testFormBox is keyed in two ways: titles by the step type, test or form, and tooltips by
 * surveyIcon or quizIcon. FormsOrTests uses both, so a step of type "form" gets the title
 * "Опитування" and rows with the surveyIcon tooltip. Renaming one of these keys means changing the
 * code that builds the path.
 */
export const templateViews = {
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: { strict: "Порядок виконання", isHidden: "Видимість", users: "Співробітники в процесі" },
    content: {
      strict,
      isHidden: { true: "Співробітник не бачить процесу", false: "Співробітник бачить процес" },
    },
  },
  fieldView: {
    list: {
      goBackButtonTitle: "Назад до процесу",
      title: { selfApproved: "Самостійне завершення" },
      text: {
        description: "Опис",
        responsible: {
          title: "Відповідальні співробітники",
          responsibleUsersField: {
            title: { departmentHead: "Керівник відділу", groupHead: "Керівник групи", supervisor: "Безпосередній керівник" },
          },
        },
      },
      selfApproved: { true: "Дозволено співробітнику", false: "Не дозволено співробітнику" },
      iconTooltip: { selfApproved: "Самостійне завершення" },
    },
  },
  testFormBox: { title: { test: "Тест", form: "Опитування" }, tooltip: { surveyIcon: "Опитування", quizIcon: "Тест" } },
};

/**
 * The form and test results have separate status groups because their keys and their grammar
 * differ: a form result is "Завершений", a test is "Складено". In quizResultStatus `finished`
 * means the answers still wait to be checked, so it must not be worded as a final result. Step
 * states have a third set, from unset to failed, in assignedTreadsBox.
 */
export const assignedViews = {
  assignedInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: {
      user: "Співробітник",
      status: "Статус",
      strict: "Порядок виконання",
      completedAt: "Дата завершення",
      createdAt: "Дата призначення",
    },
    text: { status: { started: "Розпочато", finished: "Завершено" }, strict },
  },
  assignedTreadsBox: {
    goBackButtonTitle: "Назад до активних процесів",
    buttons: { close: "Завершити" },
    text: { responsible: "Відповідальні співробітники", description: "Опис" },
    status: { unset: "Не розпочато", pending: "Триває", success: "Завершено", failed: "Не виконано" },
  },
  assignedTestFormBox: {
    title: { form: "Опитування", test: "Тест" },
    tooltip: {
      quizIcon: "Тест",
      surveyIcon: "Опитування",
      quiz: "Почати тест",
      survey: "Заповнити опитування",
      copyLink: "Копіювати",
      surveyResultStatus: {
        new: "Новий",
        inReview: "На перевірці",
        completed: "Завершений",
        accepted: "Прийнятий",
        rejected: "Відхилений",
      },
      quizResultStatus: {
        started: "Розпочато",
        passed: "Складено",
        finished: "На перевірці",
        failed: "Не складено",
      },
    },
    message: {
      gone: { form: "Опитування видалено. Крок можна завершити без нього.", test: "Тест видалено. Крок можна завершити без нього." },
      linkCopied: { form: "Посилання на опитування скопійовано", test: "Посилання на тест скопійовано" },
    },
  },
  closedInfoBox: { title: "Завершено", iconTooltip: { closedBy: "Хто завершив крок", closedAt: "Дата завершення" } },
  assignedProcessInfoBox: {
    title: "Процеси",
    nearArrowIconTooltipVisible: "Видимий",
    nearArrowIconTooltipHidden: "Прихований",
    buttons: { showFullList: "Показати весь список" },
    noProcess: {
      responsibleProcess: "Цей співробітник поки не відповідає за жоден процес.",
      assignProcess: "Цьому співробітнику поки не призначено жодного процесу.",
    },
  },
};

/**
 * These notifications concern giving a process to an employee or taking it away, unlike the
 * top-level module.notification, whose texts are about the process itself being created, updated
 * or deleted. That is why delete here says that the employee no longer takes part.
 */
export const assigned = {
  pages: {
    list: {
      pageTitle: { assigned: "Активні процеси" },
      inputPlaceholder: { search: "Пошук активних процесів" },
      tooltip: { reloadList: "Оновити список процесів", toggleFilter: "Показати або сховати фільтр" },
      columnTitle: { user: "Співробітник", process: "Процес", created: "Призначено", progress: "Прогрес", visibility: "Видимість" },
    },
    info: { goBackButtonTitle: "Назад до активних процесів" },
  },
  module: {
    notification: {
      create: { title: "Призначено", message: "Процес «{{message}}» призначено співробітнику" },
      delete: { title: "Видалено", message: "Співробітник більше не бере участі в процесі" },
    },
  },
};
