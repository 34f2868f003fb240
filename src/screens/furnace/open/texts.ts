import type { Texts } from '@/core/i18n/texts';

export const furnaceOpenTexts = {
  furnace_has_news: ['有新动态', 'News'],
  furnace_none_here: ['暂无熔炉', 'No furnaces here'],
  furnace_nothing_to_pay: ['该款项已支付，无需重复支付', 'This is paid already'],

  replace_style_title: ['汰换方式', 'Who trades up'],
  furnace_owner: ['炉主汰换', 'The owner'],
  open_furnace_free: ['炸炉免开炉费', 'No fee after a loss'],
  title_dec_furnce: ['熔炉标题', 'Title'],
  text_input_10_tip: ['请输入标题，10字以内', 'Up to 10 characters'],
  text_input_more_10_tip: ['最多输入10个字', '10 characters at most'],
  get_income_rate: ['开炉费比例', 'Owner’s fee'],
  furnace_rate_range: ['0-10', '0-10'],
  create_furnace_less_money_tip: [
    '产物价值不低于 ¥{{money}} 时，参与者不亏损',
    'The others lose nothing if the outcome is worth ¥{{money}} or more',
  ],
  furnace_public_title: ['是否公开', 'Who sees it'],
  publish_state_private: ['私密', 'Only me'],
  pay_success_furnace: ['押金缴纳成功，熔炉已创建', 'The deposit is paid, and your furnace is open'],
  pay_fail_furnace: ['押金缴纳失败，熔炉未创建', 'The deposit wasn’t paid, so no furnace was opened'],
  show_has_waer_tip: [
    '该配方有磨损要求，创建后平台将计算押金，请在「我的合炉」中缴纳押金后开始拼炉',
    'This formula asks for certain wears, so the deposit is worked out after you open the furnace. Pay it under “Mine”: then others can add materials.',
  ],

  deposit_extend_title: ['补缴押金提醒', 'Deposit still due'],
  deposit_extend_description: [
    '您有熔炉的产物价值高于已缴押金，请补缴后再创建新的熔炉。',
    'What came out of one of your furnaces is worth more than its deposit. Please pay the difference before you open another.',
  ],
  furnace_name: ['熔炉名称', 'Furnace'],
  furnace_number_tip: ['熔炉编号', 'Number'],
  deposit_extend_warning: ['未及时补缴将影响您创建熔炉', 'Until it is paid, you can’t open another furnace.'],
  deposit_extend_note: [
    '补缴金额将按材料占比分配给参与用户',
    'What you pay is shared out among those who added materials.',
  ],
  go_extend: ['去补缴', 'Pay it now'],
} satisfies Texts;
