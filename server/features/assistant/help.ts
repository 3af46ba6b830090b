import type { LanguageCode } from "#common/api.ts";

/** A question as people ask it, with further words by which it is known, and its answer. */
type Entry = readonly [question: string, words: string, answer: string];

/** What the support chat knows, in the order in which it names its subjects. */
export const help: Record<LanguageCode, readonly Entry[]> = {
  en: [
    [
      "How do I add an employee?",
      "new hire colleague staff create",
      "Open Employees and press the plus beside it in the menu. Fill in the name and the fields marked with a star, then press Create.",
    ],
    [
      "How do I invite a colleague?",
      "invitation e-mail sign up account access",
      "Open Employees, press Invite employee above the list and type the address. The colleague gets a letter with a link, and chooses a password there.",
    ],
    [
      "How do I dismiss somebody?",
      "leave fire last day quit archive",
      "Open the menu of the employee and choose Dismiss. You name the last day; the account is closed when it is over.",
    ],
    [
      "How does a dismissed employee come back?",
      "activate return rehire archived",
      "Choose the status Dismissed in the filters of Employees, open the person's menu and press Activate.",
    ],
    [
      "How do I change my password?",
      "forgot reset login sign in",
      "Change it in the settings of your profile, under Password. If you have forgotten it, press Forgot password on the sign-in page. The link in the letter lets you choose a new one.",
    ],
    [
      "How do I set a password for a colleague?",
      "change other temporary",
      "Open the colleague's menu in Employees and press Change password. You can type one or let it be made up and sent.",
    ],
    [
      "How do I change the language?",
      "english ukrainian russian translation",
      "Press the letters EN in the top bar and choose. The choice stays in this browser.",
    ],
    [
      "How do I switch to the dark theme?",
      "light night colours look",
      "Press the moon or the half circle in the top bar. Systemic follows your device.",
    ],
    [
      "How do I find a person?",
      "search look phone name",
      "Press the magnifying glass in the top bar and type three letters of a name, a phone number or an address.",
    ],
    [
      "How do I narrow a list?",
      "filter sort order department status",
      "Press the funnel above the list. All filters count together; Reset takes them back.",
    ],
    [
      "What is the company map?",
      "structure chart departments tree leaders",
      "It shows the departments with their heads and people. Open Employees and press the chart icon above the list.",
    ],
    [
      "How do I add a candidate?",
      "cv resume applicant create new",
      "Press the plus beside Candidates. If you drop a CV there, name, address, phone and languages are filled in for you to check.",
    ],
    [
      "How do I move a candidate to the next step?",
      "board kanban drag stage hiring",
      "Drag the card on the Kanban board, or open the candidate and use the steps of the vacancy.",
    ],
    [
      "How do I add a candidate to a vacancy?",
      "hiring assign position",
      "Open the candidate's menu and choose Add, then Add vacancy. You choose the vacancy, the step and the salary.",
    ],
    [
      "How do I make an employee of a candidate?",
      "hire accepted convert",
      "Open the candidate's menu and press Create employee. The form takes over what is known.",
    ],
    [
      "How do I archive a candidate?",
      "reject refuse close",
      "Open the candidate's menu and press Archive. Open hirings ask how they have ended.",
    ],
    [
      "How do I open a vacancy?",
      "job position create new opening",
      "Press the plus beside Vacancies. The usual hiring steps are there already; change them as you like.",
    ],
    [
      "How do I publish a vacancy?",
      "career site public job advert",
      "Switch on the publication in the vacancy's form and choose what strangers may see. It then stands on the career site.",
    ],
    [
      "Where is the career site?",
      "public page link applicants",
      "Its address is yours followed by /x/career. Switch it on and describe the company in Settings, Career.",
    ],
    [
      "How do I change the hiring steps?",
      "stages dictionary interview offer",
      "Open Registry, Steps for those that new vacancies begin with. A vacancy's own steps stand in its form.",
    ],
    [
      "How do I upload a file?",
      "document attach paper drop",
      "Open Files and drop it there, or attach it in the form of a person. You see in Files how much room is left.",
    ],
    ["How do I get a deleted file back?", "trash restore bin lost", "Open Files, Trash, and press Restore in the menu of the file."],
    [
      "How do I write an article?",
      "knowledge base page text guide",
      "Open Knowledge and press the plus. Type a slash in the text to choose a heading, a list, a table or a picture.",
    ],
    [
      "Who can read my article?",
      "access share private public rights",
      "Everybody while Public is on. Otherwise press Access and choose people, departments or positions.",
    ],
    [
      "How do I change what a role may do?",
      "rights permissions access keys administrator",
      "Open Registry, Roles, and a role. Switching a right on brings those that it needs.",
    ],
    [
      "How do I add an own field?",
      "custom extra information group",
      "Open Registry, Custom fields. Make a group for employees or candidates and add its fields; they stand in the forms at once.",
    ],
    [
      "How do I add an office?",
      "location branch address holidays",
      "Open Registry, Offices, and press the plus. An office can have holidays of its own.",
    ],
    [
      "How do I choose what I am told of?",
      "notification notice bell switch",
      "The bell in the top bar holds your news. You choose what comes there in the settings of your profile, under Notifications.",
    ],
    [
      "How do I ask for time off?",
      "vacation holiday leave today ill sick request take",
      "Press Time off request in the top bar, choose the kind and the days, and send it. Those who decide hear of it at once.",
    ],
    [
      "How many days off do I have left?",
      "vacation balance remaining available",
      "Put the widget Available time offs on a panel of your dashboard. It counts them for each kind.",
    ],
    ["Who is away today?", "absent missing colleagues", "Put the widget Employees: absent today on a panel of your dashboard."],
    [
      "How do I plan a meeting?",
      "event calendar appointment book schedule",
      "Press the plus beside Calendar and choose who takes part. They hear of it and find it in their calendars.",
    ],
    [
      "How do I order a report?",
      "analytics figures statistics create",
      "Open Analytics, Reports, and press the plus. You hear when it is ready.",
    ],
    [
      "How do I change my photo?",
      "avatar picture face profile",
      "Press your picture in the top bar, open your profile and press Change avatar.",
    ],
    [
      "Where are my drafts?",
      "unsaved form save later continue",
      "Press Save draft at the left end of a form. All of them wait under Drafts in the menu, until you sign out.",
    ],
    [
      "How do I make a panel on the dashboard?",
      "widget number chart birthdays delete remove",
      "Open Dashboard and press Add panel. Choose widgets, put them where you like and save. The menu of a panel also deletes it.",
    ],
  ],
  ua: [
    [
      "Як додати співробітника?",
      "новий колега створити людина найняти",
      "Відкрийте «Співробітники» і натисніть плюс біля назви в меню. Заповніть ім’я та поля із зірочкою, потім натисніть «Створити».",
    ],
    [
      "Як запросити колегу?",
      "запрошення лист реєстрація доступ",
      "Відкрийте «Співробітники», натисніть «Запросити співробітника» над списком і введіть адресу. Колега отримає лист із посиланням і сам обере пароль.",
    ],
    [
      "Як звільнити людину?",
      "звільнення останній день архів",
      "Відкрийте меню співробітника й оберіть «Звільнити». Вкажіть останній день: після нього доступ закриється.",
    ],
    [
      "Як повернути звільненого співробітника?",
      "активувати відновити архів",
      "Оберіть у фільтрах співробітників статус «Звільнений», відкрийте меню людини й натисніть «Активувати».",
    ],
    [
      "Як змінити свій пароль?",
      "забув скинути вхід увійти",
      "Змініть його в налаштуваннях профілю, «Пароль». Якщо ви його забули, натисніть «Забули пароль» на сторінці входу: за посиланням із листа ви оберете новий.",
    ],
    [
      "Як задати пароль колезі?",
      "змінити тимчасовий іншому",
      "Відкрийте меню колеги у списку співробітників і натисніть «Змінити пароль». Можна ввести свій або дати системі вигадати й надіслати.",
    ],
    [
      "Як змінити мову?",
      "англійська українська російська переклад",
      "Натисніть літери мови на верхній панелі та оберіть. Вибір запам’ятає цей браузер.",
    ],
    [
      "Як увімкнути темну тему?",
      "світла ніч кольори вигляд",
      "Натисніть місяць або півколо на верхній панелі. «Як у системі» йде за вашим пристроєм.",
    ],
    [
      "Як знайти людину?",
      "пошук телефон ім’я прізвище",
      "Натисніть лупу на верхній панелі та введіть три літери імені, номер телефону або адресу.",
    ],
    [
      "Як звузити список?",
      "фільтр сортування відділ статус",
      "Натисніть лійку над списком. Усі фільтри діють разом, «Скинути» прибирає їх.",
    ],
    [
      "Що таке карта компанії?",
      "структура схема відділи дерево керівники",
      "Вона показує відділи з керівниками й людьми. Відкрийте «Співробітники» та натисніть значок схеми над списком.",
    ],
    [
      "Як додати кандидата?",
      "резюме створити новий",
      "Натисніть плюс біля «Кандидати». Якщо перетягнути туди резюме, ім’я, адреса, телефон і мови заповняться самі, а ви перевірите.",
    ],
    [
      "Як перевести кандидата на наступний етап?",
      "дошка канбан перетягнути найм крок",
      "Перетягніть картку на дошці «Канбан» або відкрийте кандидата та скористайтеся етапами вакансії.",
    ],
    [
      "Як додати кандидата до вакансії?",
      "найм призначити посада",
      "Відкрийте меню кандидата, оберіть «Додати», потім «Додати вакансію». Вкажіть вакансію, етап і зарплату.",
    ],
    [
      "Як зробити кандидата співробітником?",
      "найняти прийняти перевести",
      "Відкрийте меню кандидата й натисніть «Створити співробітника». Форма візьме все, що вже відомо.",
    ],
    [
      "Як архівувати кандидата?",
      "відмовити закрити архів",
      "Відкрийте меню кандидата й натисніть «Архівувати». Про відкриті найми система запитає, чим вони закінчилися.",
    ],
    [
      "Як відкрити вакансію?",
      "робота посада створити нова",
      "Натисніть плюс біля «Вакансії». Звичні етапи найму вже там, змінюйте їх на свій розсуд.",
    ],
    [
      "Як опублікувати вакансію?",
      "кар’єрний сайт публікація оголошення",
      "Увімкніть публікацію у формі вакансії та оберіть, що побачать сторонні. Вакансія з’явиться на кар’єрному сайті.",
    ],
    [
      "Де кар’єрний сайт?",
      "публічна сторінка посилання",
      "Його адреса: ваша адреса і /x/career. Увімкнути й описати компанію можна в налаштуваннях, «Кар’єра».",
    ],
    [
      "Як змінити етапи найму?",
      "кроки довідник співбесіда пропозиція",
      "Відкрийте «Довідники», «Етапи найму»: з них починається кожна нова вакансія. Власні етапи вакансії стоять у її формі.",
    ],
    [
      "Як завантажити файл?",
      "документ прикріпити папір",
      "Відкрийте «Файли» та перетягніть файл туди або прикріпіть його у формі людини. Там само видно, скільки місця лишилося.",
    ],
    ["Як повернути видалений файл?", "кошик відновити загубив", "Відкрийте «Файли», «Кошик» і натисніть «Відновити» в меню файлу."],
    [
      "Як написати статтю?",
      "база знань сторінка текст",
      "Відкрийте «База знань» та натисніть плюс. Введіть у тексті косу риску, щоб обрати заголовок, список, таблицю чи зображення.",
    ],
    [
      "Хто бачить мою статтю?",
      "доступ поділитися приватна публічна права",
      "Усі, поки вона публічна. Інакше натисніть «Доступ» і оберіть людей, відділи або посади.",
    ],
    [
      "Як змінити права ролі?",
      "дозволи доступ ключі адміністратор",
      "Відкрийте «Довідники», «Ролі» та потрібну роль. Разом із правом вмикаються ті, без яких воно не працює.",
    ],
    [
      "Як додати власне поле?",
      "додаткове інформація група",
      "Відкрийте «Довідники», «Додаткові поля». Створіть групу для співробітників або кандидатів і додайте поля: у формах вони з’являться одразу.",
    ],
    ["Як додати офіс?", "філія адреса свята", "Відкрийте «Довідники», «Офіси» та натисніть плюс. Офіс може мати свої свята."],
    [
      "Як обрати, про що мене сповіщати?",
      "сповіщення дзвіночок перемикач",
      "Ваші новини збирає дзвіночок на верхній панелі. Що туди приходить, ви обираєте в налаштуваннях профілю, «Сповіщення».",
    ],
    [
      "Як взяти відпустку?",
      "відсутність лікарняний захворів вихідний заявка попросити",
      "Натисніть «Заявка на відсутність» на верхній панелі, оберіть тип і дні та надішліть. Ті, хто вирішує, дізнаються одразу.",
    ],
    [
      "Скільки днів відпустки залишилось?",
      "баланс доступно лишилося",
      "Додайте на панель дашборда віджет «Доступні відпустки»: він рахує дні кожного типу.",
    ],
    ["Хто сьогодні відсутній?", "немає хворіє колеги відсутні", "Додайте на панель дашборда віджет «Співробітники: відсутні сьогодні»."],
    [
      "Як запланувати зустріч?",
      "подія календар нарада призначити",
      "Натисніть плюс біля «Календар» і оберіть учасників. Вони отримають сповіщення й побачать подію у своїх календарях.",
    ],
    [
      "Як замовити звіт?",
      "аналітика цифри статистика створити",
      "Відкрийте «Аналітика», «Звіти» та натисніть плюс. Коли звіт буде готовий, прийде сповіщення.",
    ],
    [
      "Як змінити своє фото?",
      "аватар зображення обличчя профіль",
      "Натисніть своє зображення на верхній панелі, відкрийте профіль і натисніть «Змінити аватар».",
    ],
    [
      "Де мої чернетки?",
      "незбережена форма зберегти продовжити",
      "Натисніть «Зберегти чернетку» ліворуч унизу форми. Усі чернетки чекають у меню, доки ви не вийдете.",
    ],
    [
      "Як зробити панель на дашборді?",
      "віджет число діаграма дні народження видалити",
      "Відкрийте «Дашборд» та натисніть «Додати панель». Оберіть віджети, розставте їх і збережіть. У меню панелі її можна й видалити.",
    ],
  ],
  ru: [
    [
      "Как добавить сотрудника?",
      "новый коллега создать человек нанять",
      "Откройте «Сотрудники» и нажмите плюс рядом с названием в меню. Заполните имя и поля со звездочкой, затем нажмите «Создать».",
    ],
    [
      "Как пригласить коллегу?",
      "приглашение письмо регистрация доступ",
      "Откройте «Сотрудники», нажмите «Пригласить сотрудника» над списком и введите адрес. Коллега получит письмо со ссылкой и сам выберет пароль.",
    ],
    [
      "Как уволить человека?",
      "увольнение последний день архив",
      "Откройте меню сотрудника и выберите «Уволить». Укажите последний день: после него доступ закроется.",
    ],
    [
      "Как вернуть уволенного сотрудника?",
      "активировать восстановить архив",
      "Выберите в фильтрах сотрудников статус «Уволен», откройте меню человека и нажмите «Активировать».",
    ],
    [
      "Как сменить свой пароль?",
      "забыл сбросить вход войти",
      "Смените его в настройках профиля, «Пароль». Если вы его забыли, нажмите «Забыли пароль» на странице входа: по ссылке из письма вы выберете новый.",
    ],
    [
      "Как задать пароль коллеге?",
      "сменить временный другому",
      "Откройте меню коллеги в списке сотрудников и нажмите «Изменить пароль». Можно ввести свой или дать системе придумать и отправить.",
    ],
    [
      "Как сменить язык?",
      "английский украинский русский перевод",
      "Нажмите буквы языка на верхней панели и выберите. Выбор запомнит этот браузер.",
    ],
    [
      "Как включить темную тему?",
      "темная тема светлая ночь цвета вид",
      "Нажмите луну или полукруг на верхней панели. «Как в системе» следует за вашим устройством.",
    ],
    [
      "Как найти человека?",
      "поиск телефон имя фамилия",
      "Нажмите лупу на верхней панели и введите три буквы имени, номер телефона или адрес.",
    ],
    [
      "Как сузить список?",
      "фильтр сортировка отдел статус",
      "Нажмите воронку над списком. Все фильтры действуют вместе, «Сбросить» убирает их.",
    ],
    [
      "Что такое карта компании?",
      "структура схема отделы дерево руководители",
      "Она показывает отделы с руководителями и людьми. Откройте «Сотрудники» и нажмите значок схемы над списком.",
    ],
    [
      "Как добавить кандидата?",
      "резюме создать новый",
      "Нажмите плюс рядом с «Кандидаты». Если перетащить туда резюме, имя, адрес, телефон и языки заполнятся сами, а вы проверите.",
    ],
    [
      "Как перевести кандидата на следующий этап?",
      "доска канбан перетащить найм шаг",
      "Перетащите карточку на доске «Канбан» или откройте кандидата и воспользуйтесь этапами вакансии.",
    ],
    [
      "Как добавить кандидата в вакансию?",
      "найм назначить должность",
      "Откройте меню кандидата, выберите «Добавить», затем «Добавить вакансию». Укажите вакансию, этап и зарплату.",
    ],
    [
      "Как сделать кандидата сотрудником?",
      "нанять принять перевести",
      "Откройте меню кандидата и нажмите «Создать сотрудника». Форма возьмет все, что уже известно.",
    ],
    [
      "Как архивировать кандидата?",
      "отказать закрыть архив",
      "Откройте меню кандидата и нажмите «Архивировать». Об открытых наймах система спросит, чем они закончились.",
    ],
    [
      "Как открыть вакансию?",
      "работа должность создать новая",
      "Нажмите плюс рядом с «Вакансии». Привычные этапы найма уже там, меняйте их на свое усмотрение.",
    ],
    [
      "Как опубликовать вакансию?",
      "карьерный сайт публикация объявление",
      "Включите публикацию в форме вакансии и выберите, что увидят посторонние. Вакансия появится на карьерном сайте.",
    ],
    [
      "Где карьерный сайт?",
      "публичная страница ссылка",
      "Его адрес: ваш адрес и /x/career. Включить и описать компанию можно в настройках, «Карьера».",
    ],
    [
      "Как изменить этапы найма?",
      "шаги справочник собеседование предложение",
      "Откройте «Справочники», «Этапы найма»: с них начинается каждая новая вакансия. Собственные этапы вакансии стоят в ее форме.",
    ],
    [
      "Как загрузить файл?",
      "документ прикрепить бумага",
      "Откройте «Файлы» и перетащите файл туда или прикрепите его в форме человека. Там же видно, сколько места осталось.",
    ],
    ["Как вернуть удаленный файл?", "корзина восстановить потерял", "Откройте «Файлы», «Корзина» и нажмите «Восстановить» в меню файла."],
    [
      "Как написать статью?",
      "база знаний страница текст",
      "Откройте «База знаний» и нажмите плюс. Введите в тексте косую черту, чтобы выбрать заголовок, список, таблицу или картинку.",
    ],
    [
      "Кто видит мою статью?",
      "доступ поделиться приватная публичная права",
      "Все, пока она публичная. Иначе нажмите «Доступ» и выберите людей, отделы или должности.",
    ],
    [
      "Как изменить права роли?",
      "разрешения доступ ключи администратор",
      "Откройте «Справочники», «Роли» и нужную роль. Вместе с правом включаются те, без которых оно не работает.",
    ],
    [
      "Как добавить свое поле?",
      "дополнительное информация группа",
      "Откройте «Справочники», «Дополнительные поля». Создайте группу для сотрудников или кандидатов и добавьте поля: в формах они появятся сразу.",
    ],
    ["Как добавить офис?", "филиал адрес праздники", "Откройте «Справочники», «Офисы» и нажмите плюс. У офиса могут быть свои праздники."],
    [
      "Как выбрать, о чем меня уведомлять?",
      "уведомления колокольчик переключатель",
      "Ваши новости собирает колокольчик на верхней панели. Что туда приходит, вы выбираете в настройках профиля, «Уведомления».",
    ],
    [
      "Как взять отпуск?",
      "отсутствие больничный заболел выходной заявка попросить",
      "Нажмите «Заявка на отсутствие» на верхней панели, выберите тип и дни и отправьте. Те, кто решает, узнают сразу.",
    ],
    [
      "Сколько дней отпуска осталось?",
      "баланс доступно остаток",
      "Добавьте на панель дашборда виджет «Доступные отпуска»: он считает дни каждого типа.",
    ],
    ["Кто сегодня отсутствует?", "нет болеет коллеги отсутствуют", "Добавьте на панель дашборда виджет «Сотрудники: отсутствуют сегодня»."],
    [
      "Как запланировать встречу?",
      "событие календарь совещание назначить",
      "Нажмите плюс рядом с «Календарь» и выберите участников. Они получат уведомление и увидят событие в своих календарях.",
    ],
    [
      "Как заказать отчет?",
      "аналитика цифры статистика создать",
      "Откройте «Аналитика», «Отчеты» и нажмите плюс. Когда отчет будет готов, придет уведомление.",
    ],
    [
      "Как сменить свое фото?",
      "аватар изображение лицо профиль",
      "Нажмите свое изображение на верхней панели, откройте профиль и нажмите «Изменить аватар».",
    ],
    [
      "Где мои черновики?",
      "несохраненная форма сохранить продолжить",
      "Нажмите «Сохранить черновик» слева внизу формы. Все черновики ждут в меню, пока вы не выйдете.",
    ],
    [
      "Как сделать панель на дашборде?",
      "виджет число диаграмма дни рождения удалить",
      "Откройте «Дашборд» и нажмите «Добавить панель». Выберите виджеты, расставьте их и сохраните. В меню панели ее можно и удалить.",
    ],
  ],
};

/** What is said where nothing fits; the subjects follow. */
export const lost: Record<LanguageCode, string> = {
  en: "I do not know that yet. You can ask me, for example:",
  ua: "Цього я поки не знаю. Можете запитати, наприклад:",
  ru: "Этого я пока не знаю. Можете спросить, например:",
};
