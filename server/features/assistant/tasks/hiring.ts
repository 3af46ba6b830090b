import type { Task } from "../task.ts";

/** Candidates, vacancies and emails. */
export const hiring: Task[] = [
  {
    patterns: ["add candidate ?cv", "upload cv ?candidate ?file", "add cv ?candidate"],
    en: [
      "How do I add a candidate?",
      "Press the plus beside “Candidates” in the menu. If you drop a CV there, name, address, phone and languages are filled in for you to check.",
    ],
    ua: [
      "Як додати кандидата?",
      "Натисніть плюс біля «Кандидати» в меню. Якщо перетягнути туди резюме, ім’я, адреса, телефон і мови заповняться самі, а ви перевірите.",
    ],
    ru: [
      "Как добавить кандидата?",
      "Нажмите плюс рядом с «Кандидаты» в меню. Если перетащить туда резюме, имя, адрес, телефон и языки заполнятся сами, а вы проверите.",
    ],
  },
  {
    patterns: ["move candidate ?step ?hiring ?kanban ?event ?vacancy", "change step candidate"],
    en: [
      "How do I move a candidate to the next step?",
      "Drag the card on the board in “Kanban”, or open the candidate and use the steps of the vacancy.",
    ],
    ua: [
      "Як перевести кандидата на наступний етап?",
      "Перетягніть картку на дошці в «Канбан» або відкрийте кандидата та скористайтеся етапами вакансії.",
    ],
    ru: [
      "Как перевести кандидата на следующий этап?",
      "Перетащите карточку на доске в «Канбан» или откройте кандидата и воспользуйтесь этапами вакансии.",
    ],
  },
  {
    patterns: ["add candidate vacancy", "give candidate vacancy", "send candidate vacancy"],
    en: [
      "How do I add a candidate to a vacancy?",
      "Open “Candidates”, then the candidate's menu, “Add”, and press “Add vacancy”. You choose the vacancy, the step and the salary.",
    ],
    ua: [
      "Як додати кандидата до вакансії?",
      "Відкрийте «Кандидати», меню кандидата, «Додати», і натисніть «Додати вакансію». Вкажіть вакансію, етап і зарплату.",
    ],
    ru: [
      "Как добавить кандидата в вакансию?",
      "Откройте «Кандидаты», меню кандидата, «Добавить», и нажмите «Добавить вакансию». Укажите вакансию, этап и зарплату.",
    ],
  },
  {
    patterns: ["add candidate employee", "change candidate employee", "move candidate employee", "approve candidate"],
    en: [
      "How do I make an employee of a candidate?",
      "Open “Candidates”, then the candidate's menu, and press “Create employee”. The form takes over what is known.",
    ],
    ua: [
      "Як зробити кандидата співробітником?",
      "Відкрийте «Кандидати», меню кандидата й натисніть «Додати співробітника». Форма візьме все, що вже відомо.",
    ],
    ru: [
      "Как сделать кандидата сотрудником?",
      "Откройте «Кандидаты», меню кандидата и нажмите «Добавить сотрудника». Форма возьмет все, что уже известно.",
    ],
  },
  {
    patterns: ["reject candidate ?vacancy ?letter ?send"],
    en: [
      "How do I reject a candidate?",
      "Open the candidate and press “Reject” on the step, or drag the card in “Kanban” to a step that ends the hiring. “Finish hiring” in the menu of the hiring does the same.",
    ],
    ua: [
      "Як відмовити кандидату?",
      "Відкрийте кандидата й натисніть «Відхилити» на етапі або перетягніть картку в «Канбан» на етап, який закінчує найм. «Завершити найм» у меню найму робить те саме.",
    ],
    ru: [
      "Как отказать кандидату?",
      "Откройте кандидата и нажмите «Отклонить» на этапе или перетащите карточку в «Канбан» на этап, который заканчивает найм. «Завершить найм» в меню найма делает то же.",
    ],
  },
  {
    patterns: ["archive candidate ?restore"],
    en: [
      "How do I archive a candidate?",
      "Open “Candidates”, then the candidate's menu, and press “Archive”. It asks how open hirings have ended. “Activate” there brings the candidate back.",
    ],
    ua: [
      "Як архівувати кандидата?",
      "Відкрийте «Кандидати», меню кандидата й натисніть «Архівувати». Про відкриті найми система запитає, чим вони закінчилися. «Активувати» там же повертає кандидата.",
    ],
    ru: [
      "Как архивировать кандидата?",
      "Откройте «Кандидаты», меню кандидата и нажмите «Архивировать». Об открытых наймах система спросит, чем они закончились. «Активировать» там же возвращает кандидата.",
    ],
  },
  {
    patterns: ["delete candidate"],
    en: [
      "How do I delete a candidate?",
      "Open “Candidates”, then the candidate's menu, and press “Delete”. “Archive” there keeps what you know.",
    ],
    ua: ["Як видалити кандидата?", "Відкрийте «Кандидати», меню кандидата й натисніть «Видалити». «Архівувати» там же збереже все відоме."],
    ru: [
      "Как удалить кандидата?",
      "Откройте «Кандидаты», меню кандидата и нажмите «Удалить». «Архивировать» там же сохранит все известное.",
    ],
  },
  {
    patterns: ["add vacancy ?step"],
    en: [
      "How do I open a vacancy?",
      "Press the plus beside “Vacancies” in the menu. The usual hiring steps are there already; change them as you like.",
    ],
    ua: ["Як створити вакансію?", "Натисніть плюс біля «Вакансії» в меню. Звичні етапи найму вже там, змінюйте їх на свій розсуд."],
    ru: ["Как создать вакансию?", "Нажмите плюс рядом с «Вакансии» в меню. Привычные этапы найма уже там, меняйте их на свое усмотрение."],
  },
  {
    patterns: ["publish vacancy ?career ?add", "add vacancy career"],
    en: [
      "How do I publish a vacancy?",
      "Open “Vacancies”, then the vacancy's menu, “Publication”, and press “Publish vacancy”. What strangers may see of it stands in its form. It then stands on the career site.",
    ],
    ua: [
      "Як опублікувати вакансію?",
      "Відкрийте «Вакансії», меню вакансії, «Публікація», і натисніть «Опублікувати вакансію». Що бачать сторонні, вказано в її формі. Вакансія з’явиться на кар’єрному сайті.",
    ],
    ru: [
      "Как опубликовать вакансию?",
      "Откройте «Вакансии», меню вакансии, «Публикация», и нажмите «Опубликовать вакансию». Что видят посторонние, указано в ее форме. Вакансия появится на карьерном сайте.",
    ],
  },
  {
    patterns: ["close vacancy", "archive vacancy"],
    en: [
      "How do I close a vacancy?",
      "Open “Vacancies”, then the vacancy's menu, and press “Close” or “Archive”. “Open” there takes that back.",
    ],
    ua: [
      "Як закрити вакансію?",
      "Відкрийте «Вакансії», меню вакансії й натисніть «Закрити» або «Архівувати». «Відкрити» там же повертає її.",
    ],
    ru: [
      "Как закрыть вакансию?",
      "Откройте «Вакансии», меню вакансии и нажмите «Закрыть» или «Архивировать». «Открыть» там же возвращает ее.",
    ],
  },
  {
    patterns: ["delete vacancy"],
    en: [
      "How do I delete a vacancy?",
      "Open “Vacancies”, then the vacancy's menu, and press “Delete”. “Archive” there keeps its candidates' history.",
    ],
    ua: [
      "Як видалити вакансію?",
      "Відкрийте «Вакансії», меню вакансії й натисніть «Видалити». «Архівувати» там же збереже історію її кандидатів.",
    ],
    ru: [
      "Как удалить вакансию?",
      "Откройте «Вакансии», меню вакансии и нажмите «Удалить». «Архивировать» там же сохранит историю ее кандидатов.",
    ],
  },
  {
    patterns: ["career ?see ?add ?change ?company ?turnOff ?vacancy"],
    en: [
      "Where is the career site?",
      "Its address is yours followed by /x/career. Switch it on and describe the company in “Settings”, “Career”.",
    ],
    ua: [
      "Де кар’єрний сайт?",
      "Його адреса: ваша адреса і /x/career. Увімкнути його й описати компанію можна в «Налаштування», «Кар’єра».",
    ],
    ru: ["Где карьерный сайт?", "Его адрес: ваш адрес и /x/career. Включить его и описать компанию можно в «Настройки», «Карьера»."],
  },
  {
    patterns: ["add step ?hiring ?vacancy ?process", "change step ?hiring ?vacancy", "delete step ?hiring ?vacancy"],
    en: [
      "How do I change the hiring steps?",
      "Open “Registry”, “Steps” for those that new vacancies begin with. A vacancy's own steps stand in its form.",
    ],
    ua: [
      "Як змінити етапи найму?",
      "Відкрийте «Довідники», «Етапи найму»: з них починається кожна нова вакансія. Власні етапи вакансії стоять у її формі.",
    ],
    ru: [
      "Как изменить этапы найма?",
      "Откройте «Справочники», «Этапы найма»: с них начинается каждая новая вакансия. Собственные этапы вакансии стоят в ее форме.",
    ],
  },
  {
    patterns: ["send letter repeat ?step ?candidate ?hiring", "send letter step ?candidate ?hiring ?repeat ?write"],
    en: [
      "How does a hiring step send a letter by itself?",
      "Open “Registry”, “Steps”, then the step's menu, “Edit”, and press “Add automation”. Whoever moves a candidate there sees the letter before it goes.",
    ],
    ua: [
      "Як етап найму надсилає лист автоматично?",
      "Відкрийте «Довідники», «Етапи найму», меню етапу, «Редагувати», і натисніть «Додати автоматизацію». Хто переводить туди кандидата, побачить лист, перш ніж він піде.",
    ],
    ru: [
      "Как этап найма отправляет письмо автоматически?",
      "Откройте «Справочники», «Этапы найма», меню этапа, «Редактировать», и нажмите «Добавить автоматизацию». Кто переводит туда кандидата, увидит письмо, прежде чем оно уйдет.",
    ],
  },
  {
    patterns: [
      "write candidate ?letter ?mailbox",
      "write employee ?letter ?mailbox",
      "write letter ?mailbox",
      "letter candidate ?send ?add ?mailbox",
      "letter employee ?send ?add ?mailbox",
      "send letter ?add ?mailbox",
    ],
    en: [
      "How do I write to a candidate?",
      "Open “Messages” and press “Create chat”, or choose “Add” and “Add chat” in the candidate's menu. The letter goes from a mailbox of the company.",
    ],
    ua: [
      "Як написати кандидату?",
      "Відкрийте «Повідомлення» та натисніть «Створити чат» або оберіть «Додати» й «Створити чат» у меню кандидата. Лист піде зі скриньки компанії.",
    ],
    ru: [
      "Как написать кандидату?",
      "Откройте «Сообщения» и нажмите «Создать чат» или выберите «Добавить» и «Создать чат» в меню кандидата. Письмо уйдет из ящика компании.",
    ],
  },
  {
    patterns: ["connect mailbox ?company ?letter", "add mailbox ?company"],
    en: ["How do I connect a mailbox?", "Open “Settings”, “Messages”, “Accounts”, and press “Add Google Account”."],
    ua: ["Як підключити пошту?", "Відкрийте «Налаштування», «Повідомлення», «Акаунти» та натисніть «Додати акаунт Google»."],
    ru: ["Как подключить почту?", "Откройте «Настройки», «Сообщения», «Аккаунты» и нажмите «Добавить аккаунт Google»."],
  },
  {
    patterns: ["template ?add ?change ?letter ?see ?candidate"],
    en: [
      "Where are the letter templates?",
      "Open “Registry”, “Letter templates”. While you write a letter, you can begin with one of them.",
    ],
    ua: ["Де шаблони листів?", "Відкрийте «Довідники», «Шаблони повідомлень». Лист можна почати з одного з них."],
    ru: ["Где шаблоны писем?", "Откройте «Справочники», «Шаблоны сообщений». Письмо можно начать с одного из них."],
  },
];
