/**
 * Supplies the Russian wording for assigning tests and sharing their links. The Russian bundle
 * takes modals whole but merges pages, components and notifications with those of other sources,
 * so names in those three groups must stay distinct. In automationsApply, withMail needs both name
 * and mail, main needs only name, and error needs neither.
 */
export const modals = {
  getCandidateLink: {
    validation: { quizRequired: "Выберите тест" },
    button: { showLink: "Показать ссылку" },
    alert: { successCreate: "Ссылка создана.", copy: "Ссылка на тест скопирована" },
  },
  getUserLink: {
    validation: { quizRequired: "Выберите тест" },
    button: { showLink: "Показать ссылку" },
    alert: { successCreate: "Ссылка создана", copy: "Ссылка на тест скопирована" },
  },
  getLink: {
    title: "Назначить тест",
    validation: { respondents: { required: "Выберите хотя бы одного респондента или группу респондентов" } },
    buttons: { submit: "Назначить тест", showLinks: "Показать ссылки" },
    alert: { successCreate: "Ссылки созданы. Количество: {{count}}" },
  },
  automationsApply: {
    title: "Автоматизация",
    button: { apply: "Применить", cancel: "Не применять" },
    alert: {
      text: {
        withMail: "Кандидату {{name}} будет назначен тест, а письмо со ссылкой уйдет на {{mail}}",
        main: "Кандидату {{name}} будет назначен тест",
        error: "Отправить письмо автоматически нельзя: у кандидата нет электронной почты",
      },
    },
    validation: { quiz: { required: "Выберите тест" } },
  },
};

/**
 * The name slot in returnToTitle stands for the test, while the name column lists the people it is
 * assigned to.
 */
export const pages = {
  assign: {
    title: "Назначенные тесты",
    returnToTitle: "Назад к тесту «{{name}}»",
    search: "Поиск по имени",
    tooltip: { reloadList: "Обновить список назначенных тестов" },
    message: { linkCopied: "Ссылка на тест скопирована" },
    columnTitle: { name: "Имя", assignedBy: "Кто назначил", assigned: "Назначен" },
  },
};

/**
 * Here the number of links goes into the slot called message, whereas the getLink alert calls it
 * count. Putting it after a colon avoids noun agreement: 1 and 5 both fit "Количество: …".
 */
export const module = {
  notification: {
    createLinks: { title: "Создано", message: "Ссылки на тест созданы. Количество: {{message}}" },
    deleteLink: { title: "Удалено", message: "Ссылка на тест удалена" },
  },
};

/**
 * The type keys name kinds of recipients; allUsers also has a message of its own, since it implies
 * everyone.
 */
export const components = {
  linkRespondentsField: {
    type: {
      allUsers: "Все сотрудники",
      users: "Сотрудники",
      departments: "Отделы",
      groups: "Группы",
      positions: "Должности",
      candidates: "Кандидаты",
    },
    message: { allUsers: "Будет отправлено всем сотрудникам" },
  },
};
