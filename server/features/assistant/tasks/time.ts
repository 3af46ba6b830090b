import type { Task } from "../task.ts";

/** Time off, calendar and processes. */
export const time: Task[] = [
  {
    patterns: ["leave ?request ?add ?mine ?today ?order ?days ?send", "add request ?leave", "write leave ?request"],
    en: [
      "How do I ask for time off?",
      "Press “Time off request” in the top bar, choose the kind and the days, and send it. Those who decide hear of it at once.",
    ],
    ua: [
      "Як взяти відпустку?",
      "Натисніть «Заявка на відсутність» на верхній панелі, оберіть тип і дні та надішліть. Ті, хто вирішує, дізнаються одразу.",
    ],
    ru: [
      "Как взять отпуск?",
      "Нажмите «Заявка на отсутствие» на верхней панели, выберите тип и дни и отправьте. Те, кто решает, узнают сразу.",
    ],
  },
  {
    patterns: [
      "approve leave ?request ?employee",
      "approve request ?employee",
      "reject leave ?request ?employee",
      "reject request ?employee ?leave",
    ],
    en: [
      "How do I approve a request for time off?",
      "Open “Time off”, “Requests”, then the request, and press “Approve” or “Reject”. Those that wait for you stand in your notifications too.",
    ],
    ua: [
      "Як погодити заявку на відпустку?",
      "Відкрийте «Відсутності», «Заявки», потрібну заявку, і натисніть «Погодити» або «Відхилити». Ті, що чекають на вас, є й у сповіщеннях.",
    ],
    ru: [
      "Как согласовать заявку на отпуск?",
      "Откройте «Отсутствия», «Заявки», нужную заявку, и нажмите «Одобрить» или «Отклонить». Те, что ждут вас, есть и в уведомлениях.",
    ],
  },
  {
    patterns: ["who approve leave ?request ?mine", "who approve request ?leave ?mine"],
    en: [
      "Who approves my time off?",
      "The page of your request lists them under “Responsible Employees”. The policy says who that is: “Time off”, “Policies”.",
    ],
    ua: [
      "Хто погоджує мою відпустку?",
      "Сторінка вашої заявки перелічує їх у «Відповідальні співробітники». Хто це, визначає політика: «Відсутності», «Політики».",
    ],
    ru: [
      "Кто согласует мой отпуск?",
      "Страница вашей заявки перечисляет их в «Ответственные сотрудники». Кто это, определяет политика: «Отсутствия», «Политики».",
    ],
  },
  {
    patterns: ["cancel leave ?request ?mine", "cancel request ?leave ?mine", "delete request ?leave ?mine", "delete leave ?request ?mine"],
    en: [
      "How do I cancel a request for time off?",
      "Open “Time off”, “Requests”, then the menu of your request, and press “Cancel”. That works as long as nothing is decided.",
    ],
    ua: [
      "Як скасувати заявку на відпустку?",
      "Відкрийте «Відсутності», «Заявки», меню своєї заявки, і натисніть «Скасувати». Це можливо, доки її не розглянули.",
    ],
    ru: [
      "Как отменить заявку на отпуск?",
      "Откройте «Отсутствия», «Заявки», меню своей заявки, и нажмите «Отменить». Это возможно, пока ее не рассмотрели.",
    ],
  },
  {
    patterns: ["balance leave ?days ?mine ?see", "balance days ?mine ?leave"],
    en: [
      "How many days off do I have left?",
      "Put the widget “Available time offs” on a panel of your dashboard. It counts them for each kind. “Time off request” tells them too, before you send it.",
    ],
    ua: [
      "Скільки днів відпустки залишилось?",
      "Додайте на панель дашборда віджет «Доступні дні відсутності»: він рахує дні кожного типу. «Заявка на відсутність» теж показує їх, перш ніж ви її надішлете.",
    ],
    ru: [
      "Сколько дней отпуска осталось?",
      "Добавьте на панель дашборда виджет «Доступные дни отсутствия»: он считает дни каждого типа. «Заявка на отсутствие» тоже показывает их до отправки.",
    ],
  },
  {
    patterns: [
      "away today ?employee ?see ?leave",
      "leave today see ?employee",
      "leave employee see ?today",
      "away employee see",
      "who leave ?today ?employee",
      "who away ?today ?employee",
    ],
    en: [
      "Who is away today?",
      "Put the widget “Employees: absent today” on a panel of your dashboard. “Time-off calendar” in “Calendar” shows all days.",
    ],
    ua: [
      "Хто сьогодні відсутній?",
      "Додайте на панель дашборда віджет «Співробітники: відсутні сьогодні». «Календар відсутностей» у «Календар» показує всі дні.",
    ],
    ru: [
      "Кто сегодня отсутствует?",
      "Добавьте на панель дашборда виджет «Сотрудники: отсутствуют сегодня». «Календарь отсутствий» в «Календарь» показывает все дни.",
    ],
  },
  {
    patterns: [
      "give leave employee ?days",
      "give leave days ?employee",
      "add leave days ?employee",
      "add leave employee ?days",
      "change balance ?leave ?employee ?days",
      "policy leave days ?employee ?give ?add",
    ],
    en: [
      "How do I give somebody more days off?",
      "Open the employee's page, then its menu, and press “Change time off balance”. Days that accrue by themselves follow from the policy.",
    ],
    ua: [
      "Як додати людині днів відпустки?",
      "Відкрийте сторінку співробітника, її меню, і натисніть «Змінити баланс відсутностей». Скільки днів нараховується саме, визначає політика.",
    ],
    ru: [
      "Как добавить человеку дней отпуска?",
      "Откройте страницу сотрудника, ее меню, и нажмите «Изменить баланс отсутствий». Сколько дней начисляется само, определяет политика.",
    ],
  },
  {
    patterns: ["policy leave ?add ?change ?see ?employee ?company", "policy ?add ?change"],
    en: [
      "How do I set up rules for time off?",
      "Open “Time off”, “Policies”, and press “Add policy”: how days accrue, how they renew and who approves. “Policy employees” in its menu says for whom it counts.",
    ],
    ua: [
      "Як налаштувати правила відпусток?",
      "Відкрийте «Відсутності», «Політики» та натисніть «Додати політику»: як нараховуються й оновлюються дні та хто погоджує. «Співробітники з цією політикою» в її меню визначає, кого вона стосується.",
    ],
    ru: [
      "Как настроить правила отпусков?",
      "Откройте «Отсутствия», «Политики» и нажмите «Добавить политику»: как начисляются и обновляются дни и кто согласует. «Сотрудники с этой политикой» в ее меню определяет, кого она касается.",
    ],
  },
  {
    patterns: ["holiday ?add ?change ?office ?company ?event ?see"],
    en: [
      "Where do public holidays come from?",
      "Open “Registry”, “Holidays”, press “Add holidays” and enter the days. An office chooses its calendar in its form.",
    ],
    ua: [
      "Звідки беруться свята?",
      "Відкрийте «Довідники», «Календарі свят» і натисніть плюс, щоб внести дні. Офіс обирає свій календар у власній формі.",
    ],
    ru: [
      "Откуда берутся праздники?",
      "Откройте «Справочники», «Календари праздников» и нажмите плюс, чтобы внести дни. Офис выбирает свой календарь в собственной форме.",
    ],
  },
  {
    patterns: [
      "add event ?employee ?candidate ?group ?today",
      "give event ?employee ?candidate ?group",
      "invite event ?employee ?candidate",
    ],
    en: [
      "How do I plan a meeting?",
      "Press the plus beside “Calendar” in the menu and choose who takes part. They hear of it and find it in their calendars.",
    ],
    ua: [
      "Як запланувати зустріч?",
      "Натисніть плюс біля «Календар» у меню й оберіть учасників. Вони отримають сповіщення й побачать подію у своїх календарях.",
    ],
    ru: [
      "Как запланировать встречу?",
      "Нажмите плюс рядом с «Календарь» в меню и выберите участников. Они получат уведомление и увидят событие в своих календарях.",
    ],
  },
  {
    patterns: ["repeat event ?add ?change"],
    en: [
      "How do I make a meeting that repeats?",
      "Press the plus beside “Calendar” in the menu and choose under “Regularity” how often it takes place.",
    ],
    ua: ["Як зробити зустріч регулярною?", "Натисніть плюс біля «Календар» у меню та оберіть у «Повторення», як часто вона відбувається."],
    ru: ["Как сделать встречу регулярной?", "Нажмите плюс рядом с «Календарь» в меню и выберите в «Повторение», как часто она проходит."],
  },
  {
    patterns: ["change event ?days ?move ?employee", "move event ?days ?employee"],
    en: [
      "How do I move a meeting?",
      "Open “Calendar”, press the meeting, then “Edit”, and choose another day or time. Those who take part see it in their calendars, but get no notification.",
    ],
    ua: [
      "Як перенести зустріч?",
      "Відкрийте «Календар», натисніть зустріч, потім «Редагувати», і оберіть інший день чи час. Учасники побачать це у своїх календарях, але сповіщення не отримають.",
    ],
    ru: [
      "Как перенести встречу?",
      "Откройте «Календарь», нажмите встречу, затем «Редактировать», и выберите другой день или время. Участники увидят это в своих календарях, но уведомления не получат.",
    ],
  },
  {
    patterns: ["delete event", "cancel event"],
    en: ["How do I cancel a meeting?", "Open “Calendar”, press the meeting, then “Delete”. Of a series you choose how much goes."],
    ua: [
      "Як скасувати зустріч?",
      "Відкрийте «Календар», натисніть зустріч, потім «Видалити». Якщо вона регулярна, ви оберете, скільки прибрати.",
    ],
    ru: [
      "Как отменить встречу?",
      "Откройте «Календарь», нажмите встречу, затем «Удалить». Если она регулярная, вы выберете, сколько убрать.",
    ],
  },
  {
    patterns: ["write process", "add process ?step ?employee", "change process ?step", "add step process"],
    en: [
      "How do I write down a process, such as onboarding?",
      "Open “Processes” in the menu and press the plus beside “List”. “Add tread” adds its steps: texts, checklists, forms and tests.",
    ],
    ua: [
      "Як описати процес, наприклад онбординг?",
      "Відкрийте «Процеси» в меню й натисніть плюс біля «Список». «Додати крок» додає його кроки: тексти, списки справ, опитування й тести.",
    ],
    ru: [
      "Как описать процесс, например онбординг?",
      "Откройте «Процессы» в меню и нажмите плюс рядом с «Список». «Добавить шаг» добавляет его шаги: тексты, списки дел, опросы и тесты.",
    ],
  },
  {
    patterns: ["send process ?employee", "give process ?employee", "add process employee"],
    en: [
      "How do I assign a process to somebody?",
      "Open “Processes”, “List”, then the menu of the process, and press “Assign process”. Everybody hears when it is their turn.",
    ],
    ua: [
      "Як призначити людині процес?",
      "Відкрийте «Процеси», «Список», меню процесу, і натисніть «Призначити процес». Кожен дізнається, коли настане його черга.",
    ],
    ru: [
      "Как назначить человеку процесс?",
      "Откройте «Процессы», «Список», меню процесса, и нажмите «Назначить процесс». Каждый узнает, когда придет его очередь.",
    ],
  },
  {
    patterns: ["close step process", "close process ?step"],
    en: [
      "How do I complete a step of a process?",
      "Open your profile, “Processes”, and the process. Press “Complete” on the step when it is done.",
    ],
    ua: [
      "Як завершити крок процесу?",
      "Відкрийте свій профіль, «Процеси», потрібний процес, і натисніть «Завершити» на кроці, коли його виконано.",
    ],
    ru: [
      "Как завершить шаг процесса?",
      "Откройте свой профиль, «Процессы», нужный процесс, и нажмите «Завершить» на шаге, когда он выполнен.",
    ],
  },
];
