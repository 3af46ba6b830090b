/**
 * Holds the Russian texts shown for process templates, for processes assigned to employees, and
 * for the list of active processes. The object paths are the translation keys, so they have to
 * match the other languages while the wording is free to differ. `strict` is used by both the
 * template and the assigned page, and editing it changes the two together.
 */
const strict = { true: "Шаги выполняют только по очереди", false: "Шаги выполняют в любом порядке" };

/**
 * ProcessesFieldView builds several paths below fieldView.list at run time, so a text search for
 * the full key won't find them. The responsible type "supervisor" leads to
 * responsibleUsersField.title.supervisor, and a boolean leads to selfApproved.true or
 * selfApproved.false. A person chosen by name has no entry among the role titles, because that row
 * shows the person instead.
 */
export const templateViews = {
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: { strict: "Порядок выполнения", isHidden: "Видимость", users: "Сотрудники в процессе" },
    content: {
      strict,
      isHidden: { true: "Сотрудник не видит процесса", false: "Сотрудник видит процесс" },
    },
  },
  fieldView: {
    list: {
      goBackButtonTitle: "Назад к процессу",
      title: { selfApproved: "Самостоятельное завершение" },
      text: {
        description: "Описание",
        responsible: {
          title: "Ответственные сотрудники",
          responsibleUsersField: {
            title: { departmentHead: "Руководитель отдела", groupHead: "Руководитель группы", supervisor: "Непосредственный руководитель" },
          },
        },
      },
      selfApproved: { true: "Разрешено сотруднику", false: "Не разрешено сотруднику" },
      iconTooltip: { selfApproved: "Самостоятельное завершение" },
    },
  },
  testFormBox: { title: { test: "Тест", form: "Опрос" }, tooltip: { surveyIcon: "Опрос", quizIcon: "Тест" } },
};

/**
 * An assigned process comes into being when it is given to an employee, so createdAt reads "Дата
 * назначения" here. Status keys depend on their group: `finished` is "Завершен" for a process but
 * "На проверке" for a quiz, where passed and failed carry the outcome. The `gone` messages tell
 * the employee that a deleted form or test does not block completing the step.
 */
export const assignedViews = {
  assignedInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: {
      user: "Сотрудник",
      status: "Статус",
      strict: "Порядок выполнения",
      completedAt: "Дата завершения",
      createdAt: "Дата назначения",
    },
    text: { status: { started: "Начат", finished: "Завершен" }, strict },
  },
  assignedTreadsBox: {
    goBackButtonTitle: "Назад к активным процессам",
    buttons: { close: "Завершить" },
    text: { responsible: "Ответственные сотрудники", description: "Описание" },
    status: { unset: "Не начат", pending: "Выполняется", success: "Завершен", failed: "Не выполнен" },
  },
  assignedTestFormBox: {
    title: { form: "Опрос", test: "Тест" },
    tooltip: {
      quizIcon: "Тест",
      surveyIcon: "Опрос",
      quiz: "Начать тест",
      survey: "Заполнить опрос",
      copyLink: "Копировать",
      surveyResultStatus: { new: "Новый", inReview: "На проверке", completed: "Завершен", accepted: "Принят", rejected: "Отклонен" },
      quizResultStatus: { started: "Начат", passed: "Сдан", finished: "На проверке", failed: "Не сдан" },
    },
    message: {
      gone: { form: "Опрос удален. Шаг можно завершить без него.", test: "Тест удален. Шаг можно завершить без него." },
      linkCopied: { form: "Ссылка на опрос скопирована", test: "Ссылка на тест скопирована" },
    },
  },
  closedInfoBox: { title: "Завершен", iconTooltip: { closedBy: "Кто завершил шаг", closedAt: "Дата завершения" } },
  assignedProcessInfoBox: {
    title: "Процессы",
    nearArrowIconTooltipVisible: "Видимый",
    nearArrowIconTooltipHidden: "Скрытый",
    buttons: { showFullList: "Показать весь список" },
    noProcess: {
      responsibleProcess: "Этот сотрудник пока не отвечает ни за один процесс.",
      assignProcess: "Этому сотруднику пока не назначено ни одного процесса.",
    },
  },
};

/**
 * Sits at the top level of the language object, so its paths start with processes:assigned and not
 * processes:components. The create message needs a value for {{message}}, the process name in the
 * sentence; the delete message has no placeholder.
 */
export const assigned = {
  pages: {
    list: {
      pageTitle: { assigned: "Активные процессы" },
      inputPlaceholder: { search: "Поиск активных процессов" },
      tooltip: { reloadList: "Обновить список процессов", toggleFilter: "Показать или скрыть фильтр" },
      columnTitle: { user: "Сотрудник", process: "Процесс", created: "Назначен", progress: "Прогресс", visibility: "Видимость" },
    },
    info: { goBackButtonTitle: "Назад к активным процессам" },
  },
  module: {
    notification: {
      create: { title: "Назначено", message: "Процесс «{{message}}» назначен сотруднику" },
      delete: { title: "Удалено", message: "Сотрудник больше не участвует в процессе" },
    },
  },
};
