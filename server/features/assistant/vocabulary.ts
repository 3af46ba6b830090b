/*
 * Maps language-neutral subjects to the English, Ukrainian and Russian words that express them,
 * each list being one string with spaces between its entries. The patterns in `tasks/time.ts` are
 * written in these keys, so a renamed key has to be renamed there too. Lists overlap on purpose of
 * meaning: “who” stands under `see`, `who` and `any` alike. A missing "-" matters as much as a
 * present one: “holiday” without it belongs to `leave`, while “holidays” belongs to `holiday`, and
 * an open ending on the first would make it cover both. Within a phrase each word can have its own
 * open ending, as in “баз-_знань”.
 */
import type { LanguageCode } from "#common/api.ts";

/**
 * Subjects and their words: "_" joins the words of a phrase, and "-" stands for any ending. A word can belong to several subjects. `any`
 * contains words without a meaning of their own.
 */
export const vocabulary = {
  // Actions.
  add: {
    en: "add- creat- make making new set_up setup register- start begin launch- compose enter put insert hire hired open run build plan- schedul- arrang- organis- organiz- book recruit",
    ua: "дода- створ- нов- зробити зроблю завести заведу внести ввести запис- почати запуст- відкрити відкрию провести заплан- опис- склас- прийняти на_роботу постав-",
    ru: "добав- созда- нов- сделать сделаю завести заведу внести ввести запис- начать запуст- открыть открою провести заплан- опис- состав- принять на_работу постав-",
  },
  write: { en: "write writing wrote compose", ua: "написати напишу напиши писати", ru: "написать напишу напиши писать" },
  change: {
    en: "chang- edit- updat- renam- correct- modif- set adjust- fix switch- turn choos- pick turn_on switch_on promot-",
    ua: "змін- редаг- відредаг- виправ- оновит- перейменув- поміня- налашт- перемкнут- встановити задати обрати вибрати увімкн- ввімкн- підвищ-",
    ru: "измен- смен- редактир- отредактир- исправ- обнов- переименов- помен- настро- переключ- установить задать выбрать включ- повыс-",
  },
  delete: {
    en: "delet- remov- eras- get_rid_of wipe clear",
    ua: "видал- стер- прибра- прибер- вилуч-",
    ru: "удал- стер- убра- убер- убир- снести",
  },
  restore: {
    en: "restor- recover- undelet- bring_back get_back return- back lost deleted by_accident accidentally rehire reactivat- activat- come_back comes_back take_back",
    ua: "віднов- поверн- поверт- загуб- випадково назад активув- забра- забер-",
    ru: "восстанов- верн- возвра- потеря- случайно назад активир- забра- забер-",
  },
  archive: { en: "archiv-", ua: "архів- заархів-", ru: "архив- заархив-" },
  see: {
    en: "see view show look find where who which check open read track",
    ua: "побачит- бачит- бачать переглян- подивит- глянути знайти знаход- де хто показ- перевірит- відкрити прочитати кого",
    ru: "увидеть видит видят видеть посмотр- глянуть найти наход- где кто кому показ- проверить открыть прочитать кого",
  },
  who: { en: "who whom whose", ua: "хто кого кому", ru: "кто кого кому" },
  send: {
    en: "send- sent share sharing give assign- hand_out distribut- forward- ask tell",
    ua: "надісл- надсил- відправ- розісл- поділит- дати призначи- роздати послати повідомити",
    ru: "отправ- посл- разосл- подел- дать назнач- раздать выслать сообщить",
  },
  give: {
    en: "give giv- assign- hand_out issue issu- allocat- grant- make get hand_over",
    ua: "вида- дати надати призначи- роздати закріпити зробити передати",
    ru: "выда- дать предостав- назнач- раздать закрепить сделать передать",
  },
  invite: { en: "invit- resend", ua: "запро-", ru: "приглас- приглаш-" },
  approve: {
    en: "approv- accept- confirm- agree- decid-",
    ua: "погод- затверд- підтверд- схвал- ухвал-",
    ru: "соглас- одобр- утверд- подтверд-",
  },
  reject: {
    en: "reject- refus- declin- deny turn_down say_no not_a_fit not_suitable",
    ua: "відмов- відхил- не_підход- не_підійш-",
    ru: "отказ- отклон- не_подход- не_подош-",
  },
  cancel: { en: "cancel- withdraw- revoke call_off undo", ua: "скасув- відклик- відмін-", ru: "отмен- отзов- отозв-" },
  move: {
    en: "mov- transfer- drag reschedul- postpon- shift next another put",
    ua: "перемі- перенес- перенос- перевес- перевод- перетяг- наступн- інш- постав-",
    ru: "перемест- перемещ- перенес- перенос- перевес- перевод- перетащ- следующ- друг- постав-",
  },
  close: { en: "clos- finish- complet- end done", ua: "закри- заверш- викона- закінч-", ru: "закр- заверш- выполн- законч-" },
  publish: {
    en: "publish- post posting advertis- put_online",
    ua: "опублік- публік- виклас- розміст-",
    ru: "опублик- публик- вылож- размест-",
  },
  block: { en: "block- lock ban disable suspend- deactivat-", ua: "блок- заблок- вимкн-", ru: "блок- заблок- отключ-" },
  dismiss: {
    en: "dismiss- fire fired firing resign- quit quits quitting lay_off laid_off terminat- leaves_the_company left_the_company leaving_the_company is_leaving last_day last_working_day",
    ua: "звільн- йде_з_компанії пішов_з_компанії останній_день останній_робочий_день",
    ru: "увол- увольн- уходит_из_компании ушел_из_компании последний_день последний_рабочий_день",
  },
  connect: { en: "connect- link integrat- hook_up", ua: "підключ- під'єдн- приєдн- інтегр-", ru: "подключ- присоедин- интегр- привяз-" },
  order: { en: "order- generat- get download", ua: "замов- сформув- отрим-", ru: "заказ- сформир- получ-" },
  repeat: {
    en: "repeat- recurr- regular- every weekly daily monthly each_week each_month each_day series automatically by_itself by_themselves",
    ua: "повтор- регуляр- щотиж- щодн- щоміс- кожн- серія серію автоматично",
    ru: "повтор- регуляр- еженед- ежедн- ежемес- кажд- серия серию автоматически",
  },
  upload: { en: "upload- attach- import- add-", ua: "завантаж- прикріп- імпорт- дода-", ru: "загруз- прикреп- импорт- добав-" },
  take: {
    en: "take taking pass fill_in fill_out complet-",
    ua: "пройти прохо- заповн- здати",
    ru: "пройти прохо- заполн- сдать",
  },
  turnOff: { en: "turn_off switch_off disable stop mute", ua: "вимкн- відключ-", ru: "выключ- отключ-" },
  rate: { en: "rate rating grade grading mark score scoring review- evaluat-", ua: "оцін-", ru: "оцен-" },

  // Objects.
  employee: {
    en: "employee- colleague- coworker- co-worker- teammate- staff worker- newcomer- newbie- person people user- member- somebody someone manager- account- designer-",
    ua: "співробіт- працівн- колег- новач- людин- людей люди користувач- хтось когось комусь персонал колез-",
    ru: "сотрудн- работник- коллег- новичк- новичок человек- люди людей людям пользовател- кто-то кого-то кому-то персонал",
  },
  candidate: {
    en: "candidate- applicant- interviewee-",
    ua: "кандидат- пошукач- претендент-",
    ru: "кандидат- соискател- претендент-",
  },
  cv: { en: "cv cvs resume resumes résumé", ua: "резюме cv", ru: "резюме cv" },
  vacancy: {
    en: "vacanc- job jobs opening openings job_ad",
    ua: "вакансі-",
    ru: "ваканси-",
  },
  career: { en: "career- job_site careers_page our_site website career_site-", ua: "кар'єр- сайт-", ru: "карьер- сайт-" },
  step: { en: "stage- step-", ua: "етап- крок- співбесід-", ru: "этап- шаг- собеседован-" },
  hiring: { en: "hiring recruitment recruiting pipeline funnel", ua: "найм- воронк- рекрут-", ru: "найм- воронк- рекрут-" },
  kanban: { en: "kanban board", ua: "канбан- дошк-", ru: "канбан- доск-" },
  leave: {
    en: "leave leaves vacation- holiday time_off day_off days_off pto absence- sick_leave sick ill sickness",
    ua: "відпуст- відсутн- лікарнян- вихідн- відгул- хворі- захвор- хворий",
    ru: "отпуск- отпусн- отсутств- больничн- выходн- отгул- болеет болеют заболе- болею",
  },
  away: { en: "away absent off out_of_office out_today", ua: "відсутн- хворіє хворіють немає", ru: "отсутств- болеет болеют" },
  today: { en: "today now this_week", ua: "сьогодн- зараз", ru: "сегодня сейчас" },
  balance: {
    en: "balance- how_many left remaining have_left available",
    ua: "баланс- скільки залиш- лиш-",
    ru: "баланс- сколько остал- остат-",
  },
  request: { en: "request- application-", ua: "заявк- запит-", ru: "заявк- запрос- заявлен-" },
  policy: { en: "polic- rule- accrual- accru-", ua: "політик- правил- нарах-", ru: "политик- правил- начисл-" },
  days: { en: "day days", ua: "день дні днів", ru: "день дни дней" },
  event: {
    en: "meeting- event- appointment- interview- call calendar",
    ua: "зустріч- подія події подію подій нарад- календар- мітинг- співбесід-",
    ru: "встреч- событи- совещан- календар- митинг- созвон- собеседован-",
  },
  form: {
    en: "form forms survey- questionnaire- poll polls",
    ua: "опитув- анкет- форм-",
    ru: "опрос- анкет- форм-",
  },
  test: { en: "test tests quiz quizzes exam exams", ua: "тест-", ru: "тест-" },
  question: { en: "question-", ua: "запитан- питан-", ru: "вопрос-" },
  result: { en: "result- answer- response- score scores", ua: "результат- відповід-", ru: "результат- ответ-" },
  evaluation: {
    en: "evaluation- appraisal- performance_review- 360 assessment- evaluat-",
    ua: "оцінюв- оцінк- 360 атестац- оціни-",
    ru: "оценк- оценив- 360 аттестац- оцени-",
  },
  process: {
    en: "process processes onboarding offboarding workflow- checklist- adaptation",
    ua: "процес- онбординг- адаптац- чек-лист- чекліст-",
    ru: "процесс- онбординг- адаптац- чек-лист- чеклист-",
  },
  thing: {
    en: "laptop- computer- phone equipment inventor- device- asset- monitor things hardware thing-",
    ua: "ноутбук- комп'ютер- телефон- обладнан- інвентар- технік- монітор- майн- річ речі",
    ru: "ноутбук- компьютер- телефон- оборудован- инвентар- техник- монитор- имуществ- вещь вещи",
  },
  report: { en: "report- analytic- statistic-", ua: "звіт- аналітик- статистик-", ru: "отчет- аналитик- статистик-" },
  post: {
    en: "news announcement- post posts news_wall",
    ua: "новин- оголошен- стрічк- допис- публікаці-",
    ru: "новост- объявлен- лент- пост публикаци-",
  },
  comment: { en: "comment-", ua: "коментар- прокомент-", ru: "комментар- прокоммент- коммент" },
  group: { en: "group- team teams", ua: "груп- команд-", ru: "групп- команд-" },
  file: { en: "file files document- papers contract", ua: "файл- документ-", ru: "файл- документ-" },
  folder: { en: "folder- director-", ua: "папк- папок тек-", ru: "папк- папок" },
  article: {
    en: "article- knowledge_base wiki instruction- knowledge",
    ua: "статт- статей баз-_знань інструкці- вікі",
    ru: "стать- статей баз-_знаний инструкци- вики",
  },
  letter: {
    en: "letter- email emails e-mail e-mails mail message-",
    ua: "лист листа листи листів повідомлен-",
    ru: "письм- писем сообщен-",
  },
  mailbox: {
    en: "mailbox- gmail email_account mail_account mail email e-mail google outlook",
    ua: "скриньк- пошт- gmail google гугл",
    ru: "ящик- почт- gmail google гугл",
  },
  template: { en: "template-", ua: "шаблон-", ru: "шаблон-" },
  notification: {
    en: "notification- notif- alert alerts bell",
    ua: "сповіщ- нотифік- дзвіночок",
    ru: "уведомл- оповещ- нотифик- колокольчик",
  },
  role: { en: "role roles", ua: "роль ролі ролей", ru: "роль роли ролей" },
  right: {
    en: "right rights permission- access- admin admins administrator- allowed can_see",
    ua: "прав- дозв- доступ- адмін-",
    ru: "прав- разреш- доступ- админ-",
  },
  salary: { en: "salar- wage-", ua: "зарплат- оклад-", ru: "зарплат- оклад-" },
  position: { en: "position- job_title- title", ua: "посад-", ru: "должност-" },
  department: {
    en: "department- division-",
    ua: "відділ відділи відділу відділів департамент- підрозділ-",
    ru: "отдел отделы отдела отделов департамент- подраздел-",
  },
  office: { en: "office offices branch location-", ua: "офіс- філі-", ru: "офис- филиал-" },
  holiday: { en: "public_holiday- holidays bank_holiday- holiday_calendar-", ua: "свят-", ru: "праздн-" },
  timetable: { en: "timetable- working_hours schedule- shift shifts", ua: "графік-", ru: "график-" },
  field: { en: "field fields custom_field-", ua: "поле поля полів", ru: "поле поля полей" },
  skill: { en: "skill-", ua: "навич-", ru: "навык-" },
  tag: { en: "tag tags label-", ua: "тег-", ru: "тег-" },
  company: { en: "compan- organi- firm workspace", ua: "компані- організаці- фірм-", ru: "компани- организаци- фирм-" },
  name: { en: "name names time_zone timezone currency country", ua: "назв- часов- валют- країн-", ru: "назван- часов- валют- стран-" },
  owner: { en: "owner- ownership", ua: "власни-", ru: "владел-" },
  address: { en: "subdomain- domain web_address url", ua: "піддомен- домен- веб-адрес-", ru: "поддомен- домен- веб-адрес-" },
  demo: { en: "demo sample_data test_data", ua: "демо- демодан-", ru: "демо- демодан-" },
  map: { en: "company_map org_chart structure hierarchy", ua: "карт- структур- ієрарх-", ru: "карт- структур- иерарх-" },
  dashboard: { en: "dashboard- widget- panel-", ua: "дашборд- віджет- панел-", ru: "дашборд- виджет- панел-" },
  birthday: {
    en: "birthday-",
    ua: "іменин- день_народжен- дні_народжен- днів_народжен-",
    ru: "именин- день_рожден- дни_рожден- дня_рожден- дней_рожден-",
  },
  password: { en: "password-", ua: "парол-", ru: "парол-" },
  forgot: { en: "forgot- forget sign_in log_in login", ua: "забув забула забули увійти вхід", ru: "забыл- войти вход" },
  language: {
    en: "language- english ukrainian russian",
    ua: "мов- англійськ- українськ- російськ-",
    ru: "язык- английск- украинск- русск-",
  },
  theme: {
    en: "theme dark bright night light_mode dark_mode colors colours",
    ua: "тем- темн- світл- нічн- нічний_режим",
    ru: "тем- темн- светл- ночн- ночной_режим",
  },
  photo: { en: "photo- avatar- picture- profile_picture", ua: "фото- аватар-", ru: "фото- аватар-" },
  profile: {
    en: "my_profile profile my_phone my_address my_data my_details my_number my_name my_own_data my_own_details own_data my_phone_number",
    ua: "профіл- свій_номер свої_дані мої_дані свій_телефон мій_номер свій_номер_телефон- мій_номер_телефон-",
    ru: "профил- свой_номер свои_данные мои_данные свой_телефон мой_номер свой_номер_телефон- мой_номер_телефон-",
  },
  draft: { en: "draft- unsaved", ua: "чернетк- чернеток", ru: "черновик-" },
  filter: { en: "filter- sort sorting narrow", ua: "фільтр- відфільтр- відсорт- сортув-", ru: "фильтр- отфильтр- отсорт- сортир-" },
  search: { en: "search- find look_for", ua: "знайти пошук- шука-", ru: "найти поиск- искать ищу" },
  mine: { en: "i my me mine", ua: "я мій моя моє мої мене мені свій свою своє свої", ru: "я мой моя мое мои меня мне свой свою свое свои" },

  /** Common requests that Vorkan does not support. */
  unsupported: {
    en: "cost costs price prices pricing subscription- invoice- bill billing pay payroll tax taxes export- excel csv xls pdf print- logo- weather api sms whatsapp telegram slack exchange_rate dollar pizza payslip- pay_slip-",
    ua: "кошту- ціна ціни тариф- підписк- рахунок рахунки оплат- розрахув- податк- експорт- вивантаж- excel ексель csv pdf друк- роздрук- надрук- логотип- погод- курс долар- telegram телеграм viber вайбер",
    ru: "стоит стоимост- цена цены тариф- подписк- счет счета оплат- рассчита- налог- экспорт- выгруз- excel эксель csv pdf печат- распечат- логотип- погод- курс доллар- telegram телеграм viber вайбер",
  },
  any: {
    en: "i my me a an the of to in on at for from with by is are was do does did how what where when who which can could may should would want need have has it its this that there some into and or if our we us you your please help hi hello as be been not no yet new person people somebody someone user users see view show find open check next another now today start put get make everybody everyone all monday tuesday wednesday thursday friday saturday sunday tomorrow yesterday week month year go going example such too screen anonymous- whose can't cannot don't didn't got take took list their them they her him his she he come comes just still address- interface offer former didn't came arrive- site sites after before again",
    ua: "я ми ви мій моя моє мої мене мені наш наша нам нас свій свою своє свої як що де коли хто який яка яке які чи можна можу може треба потрібно хочу хотів хотіла на в у з із зі до для за від по про і й та а але це цей ця є щоб не людин- людей люди хтось когось комусь нов- де подивит- побачит- знайти відкрити зараз сьогодн- будь ласка привіт допомож- зробити всім всі усім усі кого звідки беру- наприклад піти іду понеділ- вівтор- серед- четвер- п'ятниц- субот- неділ- завтра вчора тижд- тижн- місяц- рік року чи або ще приход- робот- взяти беру такий таке така список їх його її іншому інший адрес- інтерфейс- офер- колишн- прийш- подати подам після",
    ru: "я мы вы мой моя мое мои меня мне наш наша нам нас свой свою свое свои как что где когда кто кому какой какая какое какие ли можно могу может надо нужно хочу хотел хотела на в во с со из к ко до для за от по про о об и а но это этот эта есть чтобы не делать человек- люди людей кто-то кого-то кому-то нов- посмотр- увидеть найти открыть сейчас сегодня пожалуйста привет помог- сделать всем все всех кого откуда берут- чем например пойти иду понедельник- вторник- сред- четверг- пятниц- суббот- воскрес- завтра вчера недел- месяц- год года или еще приход- работ- взять беру такой такое такая список их его ее другому систему система у адрес- интерфейс- оффер- бывш- приш- подать подам после",
  },
} satisfies Record<string, Record<LanguageCode, string>>;

/**
 * The union of the literal keys above, so a new entry extends it and a removed one breaks typed
 * uses at compile time. This depends on `satisfies`: it checks that every entry has a string for
 * each `LanguageCode`, yet keeps the keys as they are written. Annotating the constant as
 * `Record<string, ...>` instead would widen this type to `string`, and a misspelt subject would
 * then pass the type check. `any` and `unsupported` are keys like the rest and so are members too:
 * code that goes through all subjects meets them and has to treat them by their own meaning.
 */
export type Subject = keyof typeof vocabulary;
