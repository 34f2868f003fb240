import type { Texts } from '@/core/i18n/texts';

export const chatTexts = {
  mine_support_title: ['联系客服', 'Support'],
  mine_support_end: ['结束会话', 'End chat'],
  mine_support_zhuanrengong: ['转人工', 'Talk to a person'],
  mine_support_send_message: ['请输入消息', 'Write a message'],
  mine_support_send: ['发送', 'Send'],
  mine_support_wait_queue: ['正在排队，当前第{{count}}位', 'You’re number {{count}} in the queue'],
  mine_support_service_in_tip: ['客服{{name}}为您服务', '{{name}} is here to help you'],
  chat_numbered: ['{{number}}.{{text}}', '{{number}}. {{text}}'],
  upload_loading: ['上传中...', 'Uploading…'],
  upload_progress: ['上传中 {{percent}}%', 'Uploading: {{percent}}%'],
  chat_connecting: ['正在连接客服…', 'Connecting…'],
  chat_hello: ['您好，请描述您遇到的问题', 'Hello! What can we help you with?'],
  chat_older: ['查看更早的消息', 'Earlier messages'],
  chat_choose_type: ['您好，需要您选择问题类型哦~', 'Hello! Please choose what your question is about.'],
  chat_unsent: ['消息没有发出，请稍后重试', 'Your message wasn’t sent. Please try again.'],
  chat_may_be_unsent: ['连接已断开，消息可能未送达', 'The connection broke. Your message may not have arrived.'],
  chat_camera_wanted_for: [
    '为了支持联系客服发送图片功能，我们将征求您的同意来获取相机',
    'To send pictures to support, the app needs the camera',
  ],
  chat_take: ['拍摄照片或视频', 'Take a picture or video'],
  chat_take_video: ['拍摄视频', 'Take a video'],
  chat_pick: ['发送照片或视频', 'Send a picture or video'],
  chat_video: ['视频', 'Video'],
} satisfies Texts;
