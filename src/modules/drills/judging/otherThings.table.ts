/**
 * Everyday words that have no picture, in both languages, each by the concept of something that is used alike, or by a
 * kind of its own where no picture is.
 */
export const OTHER_THINGS: Readonly<Record<string, string>> = {
  object_toothbrush: "牙膏",
  object_soap: "沐浴露 洗发水 洗手液 洗洁精 洗頭水 沖涼液",
  object_towel: "抹布 枱布",
  object_tissue: "洗衣粉 牙签 火柴 牙籤 绳子 胶带 布",
  object_pencil: "笔 钢笔 圆珠笔 毛笔 粉笔 胶水 橡皮 原子筆 擦膠",
  object_scissors: "菜刀 刀 锤子 铲子 锅铲 鎚仔",
  object_broom: "拖把 笤帚 地拖 拐杖 行山杖",
  object_bowl: "饭盒 锅 鑊",
  object_cup: "保温杯 玻璃杯 玻璃樽 水杯 茶杯 瓶子 樽",
  object_spoon: "叉子 叉",
  object_key: "扣子 螺丝 尺子 打火机 鈕 間尺 火機 钱 拉链 拉鏈 锁 门锁",
  object_bag: "书包 塑料袋 膠袋 购物袋 環保袋 箱子 盒子",
  object_gift: "礼物 包裹 行李",
  object_pillow: "被子 床单 毯子 席子 棉被 氈 窗帘 窗簾 蚊帐",
  object_book: "杂志 相册 相簿 小说 字典",
  furniture_shoe_cabinet: "门 房门 大门 窗户 窗 柜子 抽屉 櫃桶",
  furniture_furniture: "家具 傢俬",
  appliance_lamp: "灯 电灯 灯泡 燈膽",
  vehicle_car: "车",
  clothing_sweater: "毛线 冷 睡衣 背心 衬衫 短裤 内衣 泳衣 底褲 褸 裤 恤衫 旗袍 雨衣",
  clothing_scarf: "领带 呔 手套 口罩 围裙",
  clothing_shoes: "皮鞋 布鞋 波鞋 运动鞋",
  food_noodles: "馒头 饼 烧饼 馄饨 雲吞",
  food_rice: "饭 米 大米 面粉 早饭 午饭 晚饭 点心 零食 菜 早餐 下午茶 饭盒 盒饭 外卖",
  food_ham: "肉 猪肉 牛肉 虾 咸菜",
  food_salt: "盐 酱油 醋 味精 豉油 茶叶",
  food_milk: "奶",
  food_soda: "可乐 啤酒 酒 白开水 奶茶",
  food_water: "温水 暖水 热水 开水 滚水",
  food_congee: "稀饭 白粥 粥水 糖水 酸奶 乳酪",
  food_tea: "热茶 绿茶 红茶",
  food_medicine: "药 中药",
  vegetable_cabbage: "青菜",
  nature_sky: "天空 天 天上",
  nature_stone: "木头 砖头 沙子 泥巴",
  weather_wind: "大风 雷",
  weather_rainy: "大雨 小雨 下雨天 落雨天 雨",
  time_day:
    "星期一 星期二 星期三 星期四 星期五 星期六 星期日 星期天 昨天 今天 明天 上午 下午 早上 晚上 中午 尋日 今日 聽日 朝早 晏晝 下晝 夜晚",
  place_shop:
    "老家 鄉下 客厅 书房 市场 街市 车站 门口 楼下 楼上 房间 房 阳台 露台 院子 路边 街 马路 教室 課室 商场 商店 书店 花园 饭店 酒樓",
  body_face: "脸 面",
  place_building: "大楼 大厦",
  place_home: "房子 屋 樓",
  social_friend:
    "哥哥 弟弟 细佬 姐姐 家姐 妹妹 细妹 儿子 个仔 女儿 个女 孙子 个孙 孙女 叔叔 阿姨 邻居 服务员 侍應 乘客 同学 同事 客人 " +
    "老朋友 老友 老同学 舊同學 老伴 老人 老人家 病人 家人 小朋友 太太 先生 外公 外婆 婆婆 公公 " +
    "我 你 您 他 她 佢 我们 你们 他们 她们 我哋 你哋 佢哋 自己 别人 人 大家 全家 孩子",
  action_other:
    "回家 返屋企 说话 讲嘢 等车 倒水 斟水 梳头 戴帽 戴帽子 起床 洗脸 洗面 洗头 买菜 买餸 画画 敲门 拍门 关门 閂門 沖茶 泡茶 散步 出门 上班 返工 上学 返学 " +
    "游水 玩 打招呼 傾偈 饮茶 喝茶 去公园 开车 揸车 坐车 搭车 骑车 洗澡 跑 哭 喊 笑",
  sound: "音乐 歌 故事 新闻 声音 京剧 粤曲",
  text: "画 字 毛笔字 名字 日记 作业 功课 文章 诗 春联 揮春",
  paper: "爱心 纸 报纸 信封 信",
  taste: "辣 甜 酸 苦 咸 素 荤 斋 食堂 馆子",
  adj: "漂亮 美丽 靚 难看 聪明 笨 可爱 热闹 安静 舒服 便宜 平 贵 快乐 高兴 难过 伤心 幸福 健康 勤劳 勤力 懒 温柔 善良 重要 简单 困难 容易 奇怪 认真 整齐 危险 老 年轻 美 丑 好 坏 远 近 硬 亮 暗 黑 白 红 绿 蓝 黄 新鲜 好看 好睇 好玩 好用 好食 好聽",
};
