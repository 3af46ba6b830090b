/**
 * Supplies the Ukrainian wording for leave balances and for assigning policies to employees: the
 * info boxes, the dialogs that assign or replace a policy or correct a balance, the page listing a
 * policy's employees, and the notices after an assignment changes. Two long warnings are kept as
 * constants and placed inside the dialog texts. The exports are separate because they are mounted
 * at different places in the feature's tree.
 */
const noHireDate = "У співробітника немає дати прийняття на роботу, тож політики відсутностей можуть працювати неправильно.";
/**
 * Shown as the alert of the `rescheduling` dialog, where the user then chooses how the old policy
 * is replaced.
 */
const policyExists = "Співробітник уже має політику цього типу. Її буде замінено.";

/**
 * The keys at the top level here are box and field names that end up directly under `components`,
 * so a new one must not repeat a name already used there.
 */
export const balanceBoxes = {
  leaveAccrualHistoryBox: {
    columnTitle: {
      policy: "Політика",
      description: "Опис",
      before: "Було",
      change: "Зміна",
      balance: "Баланс",
      created: "Створено",
    },
  },
  policyAssignedInfoBox: {
    title: "Доступні дні відсутності",
    tooltip: { policy: "Політика", history: "Історія нарахувань" },
    buttons: { addRequest: "Подати заявку" },
  },
  requestInfoBox: { title: "Заявки", buttons: { showFullList: "Показати весь список" } },
  policyAccrualField: {
    title: "Політики відсутностей",
    validation: { type: "Виберіть тип", policy: "Виберіть політику" },
    type: { label: "Тип", placeholder: "Виберіть тип" },
    policy: { label: "Політика", placeholder: "Виберіть політику" },
    informText: { noPolicy: "Політик відсутностей ще немає. Додайте їх вручну" },
    button: { add: "Додати політику" },
    tooltip: { delete: "Видалити політику" },
  },
};

/**
 * The two `rescheduling` choices differ in what is dropped: starting afresh ignores the current
 * policy and its balance, while continuing from the current state skips the new policy's first
 * accrual and delay settings. {{delay}} must arrive as a whole phrase with its unit, as in «через
 * 2 тижні після прийняття на роботу». In `policyAccruals` the limit of 100 is written into the
 * text, so a changed limit needs a new text, whereas the date bounds come in through {{min}} and
 * {{max}}. Both bounds are worded as inclusive: a date equal to {{min}} is acceptable.
 */
export const modals = {
  rescheduling: {
    title: "Зміна політики",
    alert: policyExists,
    nextAccrualDate: "Дата наступного нарахування",
    transferredBalance: "Перенесений баланс",
    fieldLabel: { newPolicyFromStart: "Нова політика з початку", newPolicyFromCurrentState: "Нова політика з поточного стану" },
    tooltip: {
      newPolicyFromStart: "Поточна політика та її баланс не враховуються.",
      newPolicyFromCurrentState: "Налаштування першого нарахування й затримки нової політики не застосовуються.",
    },
    infoBox: {
      now: "Зараз",
      iconTooltip: {
        currentPolicy: "Поточна політика",
        newPolicy: "Нова політика",
        user: "Співробітник",
        nextAccrualDate: "Нова дата наступного нарахування",
        currentBalance: "Поточний баланс",
        policyChangeSettings: "Налаштування зміни політики",
      },
    },
    buttons: { cancel: "Скасувати", submit: "Підтвердити" },
    validation: {
      reschedulingType: "Виберіть, як замінити політику: з початку чи з поточного стану",
      daysCount: "Введіть кількість днів",
      nextAccrualDate: "Виберіть дату наступного нарахування",
    },
  },
  policyAssign: {
    title: "Призначити політику співробітнику",
    firstAccrualDate: "Дата першого нарахування",
    daysCount: "Розмір першого нарахування",
    firstAccrualSetupInfoBox: {
      now: "У день призначення",
      iconTooltip: {
        user: "Співробітник",
        firstAccrualSetup: "Налаштування першого нарахування",
        policyType: "Тип відсутності",
        firstAccrualDate: "Дата першого нарахування",
        firstAccrualAmount: "Перше нарахування",
        firstAccrualDateText: {
          atHireDate: "Перше нарахування: у день прийняття на роботу",
          atAssignment: "Перше нарахування: у день призначення",
          withDelay: "Перше нарахування: через {{delay}} після прийняття на роботу",
        },
      },
      alert: { message: noHireDate },
    },
    buttons: { cancel: "Скасувати", submit: "Підтвердити" },
    validation: {
      daysCount: { required: "Введіть розмір першого нарахування" },
      firstAccrualDate: { required: "Виберіть дату першого нарахування" },
    },
  },
  policyAccruals: {
    title: "Змінити баланс відсутностей",
    fieldLabel: { accrualType: "Тип відсутності", action: "Дія", change: "Зміна", changeDate: "Дата зміни", note: "Нотатки" },
    alert: { balance: "Баланс після зміни" },
    validation: {
      accrual: "Виберіть тип відсутності",
      change: { required: "Введіть кількість днів", max: "Найбільше значення — 100", zero: "Значення не може бути 0" },
      changeDate: {
        required: "Виберіть дату зміни",
        invalid: "Такої дати немає",
        min: "Дата зміни має бути не ранішою за {{min}}",
        max: "Дата зміни має бути не пізнішою за {{max}}",
      },
    },
  },
};

/**
 * Deleting here takes a person out of the policy; the confirmation names that person and does not
 * speak of removing the employee. Names stand in quotation marks, so they can stay in the
 * nominative after «до» and in the question.
 */
export const policyAssignments = {
  pageTitle: "Співробітники з цією політикою",
  search: "Пошук співробітників",
  goBack: "Назад до «{{name}}»",
  userDeleted: "Видалений співробітник",
  actionMenuItem: { delete: "Видалити" },
  confirmDelete: "Вилучити «{{name}}» з політики?",
  tooltip: { reloadList: "Оновити сторінку", addUser: "Призначити політику співробітнику" },
};

/**
 * Only the update message takes a value, {{message}}; the other two are complete sentences and
 * need nothing passed in.
 */
export const assignMessages = {
  createAssign: { title: "Створено", message: "Політику призначено співробітнику" },
  updateAssign: { title: "Оновлено", message: "Призначення політики «{{message}}» оновлено" },
  deleteAssign: { title: "Видалено", message: "Співробітник більше не має цієї політики" },
};
